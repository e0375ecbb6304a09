import { convertUnicodeToEmoji, isWeb } from '@mirvela/core';
import { EmojiReactions } from '@mirvela/data/src/community/enums';
import { useCommunityEmojis, useEmojiReactionMutation } from '@mirvela/data/src/community/reactions';
import type { CommunityEmoji } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EMOJI_FONT } from '@mirvela/ui/src/basics/emoji';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EmptyList } from '../cards/EmptyList';

export type EmojiBottomSheetHandle = { open: (commentId: number, selected?: string[]) => void };

/** All emojis that she can react with. It reads them for the whole screen, also before it opens. */
export function EmojiBottomSheet({ ref }: { ref?: Ref<EmojiBottomSheetHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.EMOJI_BOTTOMSHEET' });
  const { tokens } = useTheme();
  const { data: emojis = [], isLoading, isError, error, refetch } = useCommunityEmojis();
  const drawn = emojis.filter(({ emojiUnicode }) => emojiUnicode);
  const width = Math.min(ROW, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);
  const sheet = useRef<BottomSheetHandle>(null);
  const [target, setTarget] = useState({ commentId: 0, selected: [] as string[] });
  useImperativeHandle(
    ref,
    () => ({
      open(commentId, selected = []) {
        setTarget({ commentId, selected });
        sheet.current?.present();
      },
    }),
    [],
  );

  return (
    <BottomSheet
      ref={sheet}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={16}>{t('FEEDBACK_TO_COMMENT')}</SheetTitle>}
    >
      {isLoading && <Spinner color={tokens.PRIMARY.REGULAR} />}
      {isError && !emojis.length && <EmptyList text={error.message} onRetry={() => refetch()} />}
      {drawn.length > 0 && (
        <View style={[styles.emojis, { width, columnGap: (width - IN_ROW * CELL) / (IN_ROW - 1) }]}>
          {drawn.map((emoji) => (
            <Cell
              key={`${target.commentId}-${emoji.id}`}
              emoji={emoji}
              commentId={target.commentId}
              selected={target.selected.includes(String(emoji.id))}
              close={() => sheet.current?.dismiss()}
            />
          ))}
        </View>
      )}
    </BottomSheet>
  );
}

type CellProps = { emoji: CommunityEmoji; commentId: number; selected: boolean; close: () => void };

function Cell({ emoji: { id, emojiUnicode }, commentId, selected, close }: CellProps) {
  const { tokens } = useTheme();
  const { mutate: react } = useEmojiReactionMutation(commentId, id, () =>
    Analytics.logEvent(AnalyticsEvents.CommunityAddEmojiBottomSheet, { emoji: emojiUnicode }),
  );
  const { Add, Remove } = EmojiReactions;
  return (
    <Press
      fadeOnPress
      role="button"
      aria-pressed={selected}
      style={[styles.cell, selected && { backgroundColor: tokens.PRIMARY.LIGHT }]}
      onPress={() => {
        close();
        react(selected ? { from: Add, to: Remove } : { from: Remove, to: Add });
      }}
    >
      <Text style={[styles.emoji, EMOJI_FONT]}>{convertUnicodeToEmoji(emojiUnicode)}</Text>
    </Press>
  );
}

const CELL = 32;
const IN_ROW = 4;
/** With 60 between the emojis. Narrow phones have a little less. */
const ROW = IN_ROW * CELL + (IN_ROW - 1) * 60;

const styles = StyleSheet.create({
  emojis: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: 50,
    paddingTop: 12,
    paddingBottom: 40,
  },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CELL,
    height: CELL,
    borderRadius: CELL / 2,
  },
  emoji: { fontSize: 17, textAlign: 'center' },
});
