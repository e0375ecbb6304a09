/*
 * Lets the user react to a comment with an emoji from a grid. One sheet serves many comments: the
 * parent calls `open` with a comment id and the emojis already selected, which become state and
 * then the props of the buttons. A press on an emoji closes the sheet and toggles that reaction.
 */
import { convertUnicodeToEmoji, isWeb } from '@mirvela/core';
import { useCommunityEmojis, useToggleReaction } from '@mirvela/data/src/community/reactions';
import type { CommunityEmoji } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EMOJI_TEXT_STYLE } from '@mirvela/ui/src/basics/emoji';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EmptyListMessage } from '../cards/EmptyListMessage';

/**
 * Without `selectedEmojiIds`, no emoji is marked. The ids are strings, although `CommunityEmoji`
 * has numbers.
 */
export type EmojiBottomSheetHandle = { open: (commentId: number, selectedEmojiIds?: string[]) => void };

/**
 * The sheet in which the user picks an emoji reaction. It loads the emojis as soon as it mounts, because the
 * `CommentReactions` of all comments read them from the cache.
 */
export function EmojiBottomSheet({ ref }: { ref?: Ref<EmojiBottomSheetHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.EMOJI_BOTTOMSHEET' });
  const { tokens } = useTheme();
  // The empty default covers loading and failure. The error message appears only if there are no
  // emojis, so a failed reload doesn't replace those already loaded.
  const { data: emojis = [], isLoading, isError, error, refetch } = useCommunityEmojis();
  // Entries without a code have nothing to draw and would leave a gap in the grid.
  const availableEmojis = emojis.filter(({ emojiUnicode }) => emojiUnicode);
  // The column gap follows from this width. At 248, the four buttons take 128 and each of the
  // three gaps gets 120 / 3 = 40.
  const rowWidth = Math.min(MAX_ROW_WIDTH, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);
  const sheet = useRef<BottomSheetHandle>(null);
  // A snapshot from the moment of opening. Later changes to the comment reach the sheet with the
  // next `open`.
  const [targetComment, setTargetComment] = useState({ commentId: 0, selectedEmojiIds: [] as string[] });
  // The empty dependency list is enough, because the handle uses just a state setter and a ref,
  // which stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      open(commentId, selectedEmojiIds = []) {
        setTargetComment({ commentId, selectedEmojiIds });
        sheet.current?.present();
      },
    }),
    [],
  );

  // The comment id is part of each button's key, so opening the sheet for another comment creates
  // new buttons and no state of the previous comment remains.
  return (
    <BottomSheet
      ref={sheet}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={16}>{t('FEEDBACK_TO_COMMENT')}</SheetTitle>}
    >
      {isLoading && <Spinner color={tokens.PRIMARY.REGULAR} />}
      {isError && !emojis.length && <EmptyListMessage text={error.message} onRetry={() => refetch()} />}
      {availableEmojis.length > 0 && (
        <View
          style={[
            styles.emojis,
            {
              width: rowWidth,
              columnGap: (rowWidth - EMOJIS_PER_ROW * EMOJI_BUTTON_SIZE) / (EMOJIS_PER_ROW - 1),
            },
          ]}
        >
          {availableEmojis.map((emoji) => (
            <EmojiButton
              key={`${targetComment.commentId}-${emoji.id}`}
              emoji={emoji}
              commentId={targetComment.commentId}
              selected={targetComment.selectedEmojiIds.includes(String(emoji.id))}
              closeSheet={() => sheet.current?.dismiss()}
            />
          ))}
        </View>
      )}
    </BottomSheet>
  );
}

type EmojiButtonProps = {
  emoji: CommunityEmoji;
  commentId: number;
  /**
   * Whether the user had chosen this emoji when the sheet opened. It sets the background and what
   * a press does.
   */
  selected: boolean;
  closeSheet: () => void;
};

function EmojiButton({ emoji: { id, emojiUnicode }, commentId, selected, closeSheet }: EmojiButtonProps) {
  const { tokens } = useTheme();
  const toggleReaction = useToggleReaction(commentId, id, () =>
    Analytics.logEvent(AnalyticsEvents.CommunityAddEmojiBottomSheet, { emoji: emojiUnicode }),
  );
  return (
    <Press
      fadeOnPress
      role="button"
      aria-pressed={selected}
      style={[styles.emojiButton, selected && { backgroundColor: tokens.PRIMARY.LIGHT }]}
      onPress={() => {
        // Closes the sheet first, so it doesn't stay open while the reaction is being saved.
        // `selected` tells the toggle the state before the press: `true` removes the reaction,
        // `false` adds it.
        closeSheet();
        toggleReaction(selected);
      }}
    >
      <Text style={[styles.emoji, EMOJI_TEXT_STYLE]}>{convertUnicodeToEmoji(emojiUnicode)}</Text>
    </Press>
  );
}

/**
 * Used for the button style and for the column gap. Both must agree, or a row would no longer hold
 * four emojis.
 */
const EMOJI_BUTTON_SIZE = 32;
const EMOJIS_PER_ROW = 4;
/** In pixels, with gaps of 60 between the emojis. On narrow phones, the row and its gaps are smaller. */
const MAX_ROW_WIDTH = EMOJIS_PER_ROW * EMOJI_BUTTON_SIZE + (EMOJIS_PER_ROW - 1) * 60;

/**
 * Four buttons and three gaps fill a row exactly, so the fifth emoji wraps. `justifyContent`
 * centers an incomplete last row: of six emojis, two are in the middle below the first four.
 */
const styles = StyleSheet.create({
  emojis: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: 50,
    paddingTop: 12,
    paddingBottom: 40,
  },
  emojiButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: EMOJI_BUTTON_SIZE,
    height: EMOJI_BUTTON_SIZE,
    borderRadius: EMOJI_BUTTON_SIZE / 2,
  },
  emoji: { fontSize: 17, textAlign: 'center' },
});
