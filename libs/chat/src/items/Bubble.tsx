import { isMobileWeb, isWeb } from '@mirvela/core';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { Keyboard, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import type { ReplyTarget } from '../types';
import { ChatItemOptionsBottomSheet, type ItemOptions } from './ChatItemOptionsBottomSheet';
import { getBubbleAccessibilityProps } from './getBubbleAccessibilityProps';
import { MenuButton } from './MenuButton';
import { QuotedMessage } from './QuotedMessage';
import { useChatItemMenu } from './useChatItemMenu';
import { WebContextMenu } from './WebContextMenu';

export const MAX_BUBBLE_WIDTH = 300;

/** Whose side an entry stands on: hers is the right one. */
export type ChatItemCommonProps = { itemType: 'sent' | 'received'; time: string; hasMoreGap?: boolean };

/** What all bubbles are told. */
export type BubbleProps = ChatItemCommonProps &
  ItemOptions & {
    /** Quoted above the content. */
    replyTo?: ReplyTarget;
    onReplyPress?: (id: string) => void;
    chatStatus?: SessionStatus;
    /** She has just jumped to it. */
    highlighted?: boolean;
  };

type Props = BubbleProps & {
  children: ReactNode;
  /** Has a menu even when nothing but a text is in it. */
  isText?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

export const isSessionActive = (status?: SessionStatus) =>
  status === SessionStatus.Chatting || status === SessionStatus.WaitingForDoctor;

/** The width that the page leaves to a bubble. */
export const useBubbleWidth = () =>
  Math.min(MAX_BUBBLE_WIDTH, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);

export function Bubble({
  itemType,
  time,
  hasMoreGap = false,
  replyTo,
  onReplyPress,
  chatStatus,
  highlighted = false,
  text,
  replyPress,
  deletePress,
  isText = false,
  onPress,
  style,
  children,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH' });
  const styles = getBubbleStyles(tokens);
  const maxWidth = useBubbleWidth();
  const { sheetRef, selected, openMenu, onMenuDismiss } = useChatItemMenu();
  const availableDelete = itemType === 'sent' && isSessionActive(chatStatus) ? deletePress : undefined;
  const hasMenu = isText || Boolean(replyPress || availableDelete);
  const openMenuWithoutKeyboard = () => {
    Keyboard.dismiss();
    openMenu();
  };
  return (
    <>
      <WebContextMenu enabled={hasMenu} isOpen={selected} onOpen={openMenuWithoutKeyboard}>
        <Press
          disableHitSlop
          {...getBubbleAccessibilityProps({
            author: t(itemType === 'sent' ? 'CHAT.REPLY.AUTHOR_YOU' : 'CHAT.REPLY.AUTHOR_OTHER'),
            text: isText ? text : undefined,
            quoted: replyTo?.preview,
            time,
            menu: {
              label: t('CHAT.CHAT_ITEM_OPTIONS_BOTTOM_SHEET.OTHER_OPTIONS'),
              open: openMenuWithoutKeyboard,
            },
          })}
          onPress={onPress}
          onLongPress={hasMenu ? openMenuWithoutKeyboard : undefined}
          style={[
            styles.bubble,
            styles[itemType],
            isMobileWeb && hasMenu && styles.withoutTextSelection,
            { maxWidth, marginBottom: hasMoreGap ? 16 : 4 },
            replyTo && styles.withQuote,
            (selected || highlighted) && styles.highlighted,
            style,
          ]}
        >
          {replyTo && (
            <QuotedMessage
              type={replyTo.type}
              preview={replyTo.preview}
              isMine={replyTo.isMine}
              onPress={onReplyPress && (() => onReplyPress(replyTo.id))}
            />
          )}
          {children}
          <Text style={styles.time}>{time}</Text>
          {hasMenu && (isWeb || !isText) && <MenuButton onPress={openMenuWithoutKeyboard} />}
        </Press>
      </WebContextMenu>
      {selected && (
        <ChatItemOptionsBottomSheet
          ref={sheetRef}
          text={text}
          replyPress={replyPress}
          deletePress={availableDelete}
          onDismiss={onMenuDismiss}
        />
      )}
    </>
  );
}

/** The ground on which an entry of the chat stands. */
export const getBubbleStyles = themed(({ BACKGROUND, CYCLE, PRIMARY, TEXT }) =>
  StyleSheet.create({
    bubble: { gap: 4, padding: 10, paddingBottom: 6, borderRadius: 12 },
    sent: {
      alignSelf: 'flex-end',
      borderBottomRightRadius: 0,
      backgroundColor: CYCLE.OVULATION.LIGHT,
    },
    // White in the light theme. In the dark one it stands out from the page, as white would not.
    received: { alignSelf: 'flex-start', borderBottomLeftRadius: 0, backgroundColor: BACKGROUND.ELEVATED },
    withQuote: { minWidth: 220 },
    // A held finger opens the menu. The browser would mark a word as well.
    withoutTextSelection: { userSelect: 'none' },
    highlighted: { backgroundColor: PRIMARY.LIGHT },
    time: { fontSize: 10, color: TEXT.REGULAR },
  }),
);
