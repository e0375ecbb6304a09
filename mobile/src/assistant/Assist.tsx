import { ExperimentKeys, useExperiment } from '@mirvela/data/src/account/experiments';
import { useAssistFlowSessionsQuery } from '@mirvela/data/src/assistant/assistant';
import type { AssistSession } from '@mirvela/data/src/assistant/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AssistOptionsBottomSheet } from './AssistOptionsBottomSheet';
import { Conversation } from './Conversation';
import { GradientText } from './GradientText';
import { useConversationActions } from './useConversationActions';

const getAnalyticsIds = (session?: AssistSession) => ({
  nodeId: String(session?.nodes.at(-1)?.id),
  sessionId: String(session?.sessionId),
});

/**
 * Chat with the assistant. It is only available to users in group "a" of the experiment. Other users have no button
 * that opens this page. If they open its URL, they only see the loading state.
 */
export function Assist() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ASSIST' });
  const { type: experimentGroup } = useExperiment(ExperimentKeys.ASSIST_SCREEN).data ?? {};
  const canUseAssistant = experimentGroup === 'a';
  const sessionQuery = useAssistFlowSessionsQuery(canUseAssistant);
  const { data: session } = sessionQuery;
  const actions = useConversationActions();
  const optionsSheetRef = useRef<BottomSheetHandle>(null);

  const restart = async () => {
    Analytics.logEvent(AnalyticsEvents.AssistMessageRestartBottomSheetClick, getAnalyticsIds(session));
    await actions.restartImmediately();
    optionsSheetRef.current?.dismiss();
  };

  return (
    <Page
      {...getPageState(sessionQuery)}
      header={
        <Header
          title={
            <View style={styles.title}>
              <GradientText role="heading" numberOfLines={1} style={styles.titleText}>
                {t('TITLE')}
              </GradientText>
            </View>
          }
          leftActions={[
            session?.sessionId && (
              <Icon
                key="options"
                name="MoreVert"
                size={20}
                aria-label={t('OPTIONS')}
                onPress={() => optionsSheetRef.current?.present()}
              />
            ),
          ]}
          onBack={() => Analytics.logEvent(AnalyticsEvents.AssistMessageBackClick, getAnalyticsIds(session))}
        />
      }
      hasHorizontalPadding={false}
      centered={false}
    >
      {session && <Conversation session={session} actions={actions} />}
      <AssistOptionsBottomSheet
        ref={optionsSheetRef}
        isRestarting={actions.isRestarting}
        onRestart={() => restart().catch(() => undefined)}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  // In a row, the title is only as wide as its text. Otherwise the gradient would spread over the whole header.
  title: { flex: 1, flexDirection: 'row-reverse' },
  titleText: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
