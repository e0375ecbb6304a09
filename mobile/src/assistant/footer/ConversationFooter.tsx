/*
 * Renders the panel at the bottom of the chat and picks its content by type: answer options, a
 * text field, a rating or the buttons after the end. The outer component decides when content is
 * swapped and keeps the old content mounted while it closes; the panel inside it decides what is
 * drawn. Presses go to the callbacks in the props, and analytics events are logged beside them
 * with the ids of the node and the session. The state kept here covers only the animation and the
 * pending rating, so drafts and restarts belong to the caller.
 */
import type { AssistRating } from '@mirvela/data/src/assistant/assistant';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { useBottomBarPadding } from '@mirvela/ui/src/page/useBottomBarPadding';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedCollapsible } from '../AnimatedCollapsible';
import { FooterType } from '../chatItems';
import { type AnswerOption, AnswerOptions } from './AnswerOptions';
import { AssistChatInput } from './AssistChatInput';
import { EndOfChatPanel } from './EndOfChatPanel';
import { GradientButton } from './GradientButton';

export type ConversationFooterProps = {
  isOpen: boolean;
  type?: FooterType;
  durationCollapse?: number;
  durationExpand?: number;
  /**
   * Used only for the selection type. A missing list counts as an empty one.
   */
  options?: AnswerOption[];
  nodeId?: number;
  sessionId?: number;
  onSelect: (optionId: number) => void;
  onRestart: () => void;
  /** Receives the label of the "continue" button, which is sent as the user's message. */
  onContinue: (buttonLabel: string) => void;
  /**
   * Must reject if the rating fails, because a fulfilled promise is logged as a like or a dislike.
   */
  onRating: (rating: AssistRating) => Promise<void>;
  onSend: (text: string) => Promise<void>;
  /** Whether the conversation is being restarted. */
  loading?: boolean;
  remainingMessages?: number;
  characterLimit?: number;
  disabled?: boolean;
  /** A text that couldn't be sent. The text field shows it again. */
  messageDraft?: string;
  /** Must update `messageDraft`. Called when the user edits the text that couldn't be sent. */
  onDraftChange?: (text: string) => void;
  /** Returns false while a message, a rating or a restart is being sent. The footer then ignores presses. */
  canStartAction?: () => boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * `AssistFooter` waits for the same durations before it accepts another call, so a swap of open
 * content takes 180 + 240 = 420 ms in both places.
 */
export const FOOTER_CLOSE_DURATION_MS = 180;
export const FOOTER_OPEN_DURATION_MS = 240;

/** Shows how the user can continue the chat. If `type` changes, the footer closes before it shows the new content. */
export function ConversationFooter({
  isOpen,
  type: contentType,
  durationCollapse: closeDurationMs = FOOTER_CLOSE_DURATION_MS,
  durationExpand: openDurationMs = FOOTER_OPEN_DURATION_MS,
  style,
  ...panelProps
}: ConversationFooterProps) {
  // The content on screen, which can lag behind the requested type: from `selection` to `ended`,
  // the options stay mounted until the closing animation has ended.
  const [visibleContentType, setVisibleContentType] = useState(contentType);
  const [isClosed, setIsClosed] = useState(true);
  // Runs during rendering, so React renders again with the new state before it draws the children.
  // The requested type is taken over only when the footer is fully closed. Setting `isClosed` to
  // false ends the condition; without that, the render would loop.
  if (isOpen && isClosed) {
    setIsClosed(false);
    setVisibleContentType(contentType);
  }
  // Becomes false after a type change although `isOpen` is still true. That closes the footer,
  // `onAnimationEnd` then sets `isClosed`, and the block above adopts the new type, which makes
  // this true again.
  const isExpanded = isOpen && visibleContentType === contentType;
  return (
    <AnimatedCollapsible
      testID="footer"
      isOpen={isExpanded}
      durationMs={isExpanded ? openDurationMs : closeDurationMs}
      onAnimationEnd={(isNowOpen) => setIsClosed(!isNowOpen)}
    >
      {visibleContentType && <FooterPanel {...panelProps} type={visibleContentType} style={style} />}
    </AnimatedCollapsible>
  );
}

type FooterPanelProps = Omit<ConversationFooterProps, 'isOpen' | 'durationCollapse' | 'durationExpand'>;

function FooterPanel({
  type,
  style,
  nodeId,
  sessionId,
  canStartAction = () => true,
  ...props
}: FooterPanelProps) {
  const { tokens } = useTheme();
  const bottomInset = useBottomBarPadding();
  const darkModeSeparator = useDarkModeSeparator();
  const analyticsIds = { nodeId: String(nodeId), sessionId: String(sessionId) };
  // Options stand without a background of their own, while the other types get the canvas colour
  // and the separator. `style` comes last, so the caller can override these and the bottom
  // padding.
  const isTransparent = type === FooterType.Selection;
  return (
    <View
      style={[
        { paddingBottom: bottomInset },
        !isTransparent && [{ backgroundColor: tokens.BACKGROUND.CANVAS }, darkModeSeparator],
        style,
      ]}
    >
      <BottomBar style={styles.panel}>
        {type === FooterType.Selection && (
          <AnswerOptions
            options={props.options ?? []}
            onSelect={(value, index) => {
              // While this returns false, a press ends here, with neither a callback nor an event.
              if (!canStartAction()) return;
              props.onSelect(value);
              Analytics.logEvent(AnalyticsEvents.AssistMessageOptionClick, {
                value,
                ...analyticsIds,
                index: String(index),
              });
            }}
          />
        )}
        {type === FooterType.Chatting && (
          <AssistChatInput
            characterLimit={props.characterLimit}
            remainingMessages={props.remainingMessages}
            disabled={props.disabled}
            messageDraft={props.messageDraft}
            onDraftChange={props.onDraftChange}
            onSend={(text) => {
              // Log only the ids. The text is private.
              if (canStartAction())
                Analytics.logEvent(AnalyticsEvents.AssistMessageSendTextClick, analyticsIds);
              // Comes after the check, because a message on its way makes `canStartAction` return
              // false, and its event would be lost.
              return props.onSend(text);
            }}
          />
        )}
        {type === FooterType.Rating && <RatingPanel analyticsIds={analyticsIds} onRating={props.onRating} />}
        {type === FooterType.Ended && (
          <EndedPanel {...props} analyticsIds={analyticsIds} canStartAction={canStartAction} />
        )}
      </BottomBar>
    </View>
  );
}

type AnalyticsIds = { nodeId: string; sessionId: string };

type RatingPanelProps = Pick<ConversationFooterProps, 'onRating'> & { analyticsIds: AnalyticsIds };

function RatingPanel({ analyticsIds, onRating }: RatingPanelProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.FOOTER' });
  const [pendingRating, setPendingRating] = useState<AssistRating>();
  const rate = async (value: AssistRating) => {
    // Only the pressed button shows that it is loading, since each one compares this value with
    // its own.
    setPendingRating(value);
    try {
      await onRating(value);
      Analytics.logEvent(
        value === 'like' ? AnalyticsEvents.AssistMessageLikeClick : AnalyticsEvents.AssistMessageDislikeClick,
        analyticsIds,
      );
    } catch {
      // The failed request has already shown a toast, and the user can press the button again.
    }
    // Runs after success and failure alike, because the catch swallows the error.
    setPendingRating(undefined);
  };
  return (
    <EndOfChatPanel title={t('RATING')} description={t('RATING_DESCRIPTION')}>
      <GradientButton label={t('LIKE')} loading={pendingRating === 'like'} onPress={() => rate('like')} />
      <GradientButton
        label={t('DISLIKE')}
        loading={pendingRating === 'dislike'}
        onPress={() => rate('dislike')}
      />
    </EndOfChatPanel>
  );
}

type EndedPanelProps = Pick<
  ConversationFooterProps,
  'onRestart' | 'onContinue' | 'loading' | 'remainingMessages'
> & {
  analyticsIds: AnalyticsIds;
  canStartAction: () => boolean;
};

function EndedPanel({
  analyticsIds,
  canStartAction,
  onRestart,
  onContinue,
  loading: isRestarting,
  remainingMessages,
}: EndedPanelProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.FOOTER' });
  // An unknown number doesn't block the chat: undefined and 3 both give two buttons, while 0
  // leaves only the restart and changes the description.
  const canContinue = remainingMessages !== 0;
  return (
    <EndOfChatPanel
      title={t('ENDED')}
      description={t(canContinue ? 'ENDED_DESCRIPTION' : 'ENDED_DESCRIPTION_WITHOUT_RATING')}
    >
      <GradientButton
        isFilled
        label={t('RESTART_CHAT')}
        loading={isRestarting}
        onPress={() => {
          if (!canStartAction()) return;
          onRestart();
          Analytics.logEvent(AnalyticsEvents.AssistMessageRestartFooterClick, analyticsIds);
        }}
      />
      {canContinue && (
        <GradientButton
          label={t('CONTINUE')}
          loading={isRestarting}
          onPress={() => {
            if (!canStartAction()) return;
            // Uses the same key as the label, so the message reads like the button that was
            // pressed.
            onContinue(t('CONTINUE'));
            Analytics.logEvent(AnalyticsEvents.AssistMessageContinueFooterClick, analyticsIds);
          }}
        />
      )}
    </EndOfChatPanel>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
});
