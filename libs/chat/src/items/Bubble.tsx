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
import { ChatItemOptionsBottomSheet, type MessageMenuOptions } from './ChatItemOptionsBottomSheet';
import { getBubbleAccessibilityProps } from './getBubbleAccessibilityProps';
import { MessageMenuButton } from './MessageMenuButton';
import { QuotedMessage } from './QuotedMessage';
import { useChatItemMenu } from './useChatItemMenu';
import { WebContextMenu } from './WebContextMenu';

export const MAX_BUBBLE_WIDTH = 300;

/**
 * `sent` messages are on the right side, `received` ones on the left. `hasMoreGap` makes the space below the bubble
 * larger.
 */
export type CommonChatItemProps = { itemType: 'sent' | 'received'; time: string; hasMoreGap?: boolean };

/** The props that all kinds of messages share. */
export type MessageBubbleProps = CommonChatItemProps &
  MessageMenuOptions & {
    /** The post to which this message replies. It is quoted above the content. */
    replyTo?: ReplyTarget;
    /** Called with the id of the quoted post when the user presses the quote. */
    onReplyPress?: (id: string) => void;
    chatStatus?: SessionStatus;
    /** True for a short time after the user has jumped to this message from a quote. */
    highlighted?: boolean;
  };

type Props = MessageBubbleProps & {
  children: ReactNode;
  /** Text messages always have a menu, because they can be copied. */
  isText?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

export const isChattingOrWaiting = (status?: SessionStatus) =>
  status === SessionStatus.Chatting || status === SessionStatus.WaitingForDoctor;

/** Returns the largest possible width of a message bubble, which is smaller on narrow screens. */
export const useMaxBubbleWidth = () =>
  Math.min(MAX_BUBBLE_WIDTH, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);

export function Bubble({
  itemType: direction,
  time,
  hasMoreGap: hasLargeMarginBottom = false,
  replyTo,
  onReplyPress: onQuotePress,
  chatStatus,
  highlighted = false,
  text,
  replyPress: startReply,
  deletePress: deleteOption,
  isText = false,
  onPress,
  style,
  children,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH' });
  const styles = getBubbleStyles(tokens);
  const maxWidth = useMaxBubbleWidth();
  const { sheetRef, selected: isMenuOpen, openMenu, onMenuDismiss } = useChatItemMenu();
  const availableDeleteOption =
    direction === 'sent' && isChattingOrWaiting(chatStatus) ? deleteOption : undefined;
  const hasMenu = isText || Boolean(startReply || availableDeleteOption);
  const openMenuWithoutKeyboard = () => {
    Keyboard.dismiss();
    openMenu();
  };
  return (
    <>
      <WebContextMenu enabled={hasMenu} isMenuOpen={isMenuOpen} onOpen={openMenuWithoutKeyboard}>
        <Press
          disableHitSlop
          {...getBubbleAccessibilityProps({
            author: t(direction === 'sent' ? 'CHAT.REPLY.AUTHOR_YOU' : 'CHAT.REPLY.AUTHOR_OTHER'),
            text: isText ? text : undefined,
            quotedText: replyTo?.preview,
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
            styles[direction],
            isMobileWeb && hasMenu && styles.withoutTextSelection,
            { maxWidth, marginBottom: hasLargeMarginBottom ? 16 : 4 },
            replyTo && styles.withQuote,
            (isMenuOpen || highlighted) && styles.highlighted,
            style,
          ]}
        >
          {replyTo && (
            <QuotedMessage
              type={replyTo.type}
              preview={replyTo.preview}
              isMine={replyTo.isMine}
              onPress={onQuotePress && (() => onQuotePress(replyTo.id))}
            />
          )}
          {children}
          <Text style={styles.time}>{time}</Text>
          {hasMenu && (isWeb || !isText) && <MessageMenuButton onPress={openMenuWithoutKeyboard} />}
        </Press>
      </WebContextMenu>
      {isMenuOpen && (
        <ChatItemOptionsBottomSheet
          ref={sheetRef}
          text={text}
          replyPress={startReply}
          deletePress={availableDeleteOption}
          onDismiss={onMenuDismiss}
        />
      )}
    </>
  );
}

/** The background and shape of chat messages. `CallItem` uses them without a `Bubble`. */
export const getBubbleStyles = themed(({ BACKGROUND, CYCLE, PRIMARY, TEXT }) =>
  StyleSheet.create({
    bubble: { gap: 4, padding: 10, paddingBottom: 6, borderRadius: 12 },
    sent: {
      alignSelf: 'flex-end',
      borderBottomRightRadius: 0,
      // Sent messages have the same background as ovulation days in the calendar.
      backgroundColor: CYCLE.OVULATION.LIGHT,
    },
    // This colour is white in the light theme. In the dark theme, it differs from the page background, so that the
    // bubble is visible.
    received: { alignSelf: 'flex-start', borderBottomLeftRadius: 0, backgroundColor: BACKGROUND.ELEVATED },
    withQuote: { minWidth: 220 },
    // A long press opens the menu. Without this style, mobile browsers would also select the text.
    withoutTextSelection: { userSelect: 'none' },
    highlighted: { backgroundColor: PRIMARY.LIGHT },
    time: { fontSize: 10, color: TEXT.REGULAR },
  }),
);
