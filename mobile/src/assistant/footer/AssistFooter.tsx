import type { AssistRating } from '@mirvela/data/src/assistant/assistant';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { useBottomInset } from '@mirvela/ui/src/page/useBottomInset';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedCollapsible } from '../AnimatedCollapsible';
import { FooterType } from '../items';
import { AssistChatInput } from './AssistChatInput';
import { Choice } from './Choice';
import { type Option, Options } from './Options';
import { PillButton } from './PillButton';

type Props = {
  isOpen: boolean;
  type?: FooterType;
  durationCollapse?: number;
  durationExpand?: number;
  options?: Option[];
  nodeId?: number;
  sessionId?: number;
  onSelect: (value: number) => void;
  onRestart: () => void;
  /** Gets the button's own label, which becomes her message. */
  onContinue: (text: string) => void;
  onRating: (value: AssistRating) => Promise<void>;
  onSend: (text: string) => Promise<void>;
  /** The conversation is beginning anew. */
  loading?: boolean;
  remainingMessages?: number;
  characterLimit?: number;
  disabled?: boolean;
  messageDraft?: string;
  onDraftChange: () => void;
  /** Else something is under way, and what she presses is refused. */
  isIdle: () => boolean;
  style?: StyleProp<ViewStyle>;
};

export const FOOTER_CLOSE_DURATION = 180;
const OPENING = 240;

/** What she can do at this step. It shows something else only after it has closed. */
export function AssistFooter({
  isOpen,
  type,
  durationCollapse = FOOTER_CLOSE_DURATION,
  durationExpand = OPENING,
  style,
  ...mode
}: Props) {
  const [shown, setShown] = useState(type);
  const [isClosed, setIsClosed] = useState(true);
  if (isOpen && isClosed) {
    setIsClosed(false);
    setShown(type);
  }
  const isUnfolded = isOpen && shown === type;
  return (
    <AnimatedCollapsible
      testID="footer"
      isOpen={isUnfolded}
      duration={isUnfolded ? durationExpand : durationCollapse}
      onEnd={(isNowOpen) => setIsClosed(!isNowOpen)}
    >
      {shown && <Mode {...mode} type={shown} style={style} />}
    </AnimatedCollapsible>
  );
}

type ModeProps = Omit<Props, 'isOpen' | 'durationCollapse' | 'durationExpand'>;

function Mode({ type, style, nodeId, sessionId, ...props }: ModeProps) {
  const { tokens } = useTheme();
  const room = useBottomInset();
  const separator = useDarkModeSeparator();
  const ids = { nodeId: String(nodeId), sessionId: String(sessionId) };
  const isClear = type === FooterType.Selection;
  return (
    <View
      style={[
        { paddingBottom: room },
        !isClear && [{ backgroundColor: tokens.BACKGROUND.CANVAS }, separator],
        style,
      ]}
    >
      <BottomBar style={styles.panel}>
        {type === FooterType.Selection && (
          <Options
            options={props.options ?? []}
            onSelect={(value, index) => {
              if (!props.isIdle()) return;
              props.onSelect(value);
              Analytics.logEvent(AnalyticsEvents.AssistMessageOptionClick, {
                value,
                ...ids,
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
              // Her words stay between her and Vimo.
              if (props.isIdle()) Analytics.logEvent(AnalyticsEvents.AssistMessageSendTextClick, ids);
              return props.onSend(text);
            }}
          />
        )}
        {type === FooterType.Rating && <Rating ids={ids} onRating={props.onRating} />}
        {type === FooterType.Ended && <Ended ids={ids} {...props} />}
      </BottomBar>
    </View>
  );
}

type Ids = { nodeId: string; sessionId: string };

function Rating({ ids, onRating }: Pick<Props, 'onRating'> & { ids: Ids }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.FOOTER' });
  const [busy, setBusy] = useState<AssistRating>();
  const rate = async (value: AssistRating) => {
    setBusy(value);
    try {
      await onRating(value);
      Analytics.logEvent(
        value === 'like' ? AnalyticsEvents.AssistMessageLikeClick : AnalyticsEvents.AssistMessageDislikeClick,
        ids,
      );
    } catch {
      // She has been told, and can press again.
    }
    setBusy(undefined);
  };
  return (
    <Choice title={t('RATING')} description={t('RATING_DESCRIPTION')}>
      <PillButton label={t('LIKE')} loading={busy === 'like'} onPress={() => rate('like')} />
      <PillButton label={t('DISLIKE')} loading={busy === 'dislike'} onPress={() => rate('dislike')} />
    </Choice>
  );
}

type EndedProps = Pick<Props, 'isIdle' | 'onRestart' | 'onContinue' | 'loading' | 'remainingMessages'> & {
  ids: Ids;
};

function Ended({ ids, isIdle, onRestart, onContinue, loading, remainingMessages }: EndedProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.FOOTER' });
  const mayGoOn = remainingMessages !== 0;
  return (
    <Choice
      title={t('ENDED')}
      description={t(mayGoOn ? 'ENDED_DESCRIPTION' : 'ENDED_DESCRIPTION_WITHOUT_RATING')}
    >
      <PillButton
        isFilled
        label={t('RESTART_CHAT')}
        loading={loading}
        onPress={() => {
          if (!isIdle()) return;
          onRestart();
          Analytics.logEvent(AnalyticsEvents.AssistMessageRestartFooterClick, ids);
        }}
      />
      {mayGoOn && (
        <PillButton
          label={t('CONTINUE')}
          loading={loading}
          onPress={() => {
            if (!isIdle()) return;
            onContinue(t('CONTINUE'));
            Analytics.logEvent(AnalyticsEvents.AssistMessageContinueFooterClick, ids);
          }}
        />
      )}
    </Choice>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
});
