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
import { useConversation } from './useConversation';

const idsOf = (session?: AssistSession) => ({
  nodeId: String(session?.nodes.at(-1)?.id),
  sessionId: String(session?.sessionId),
});

/** Her conversation with Vimo, for those who are invited to it. */
export function Assist() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ASSIST' });
  const isInvited = useExperiment(ExperimentKeys.ASSIST_SCREEN).data?.type === 'a';
  const query = useAssistFlowSessionsQuery(isInvited);
  const { data: session } = query;
  const talk = useConversation();
  const sheet = useRef<BottomSheetHandle>(null);

  const restart = async () => {
    Analytics.logEvent(AnalyticsEvents.AssistMessageRestartBottomSheetClick, idsOf(session));
    await talk.restartImmediately();
    sheet.current?.dismiss();
  };

  return (
    <Page
      {...getPageState(query)}
      header={
        <Header
          title={
            <View style={styles.title}>
              <GradientText role="heading" numberOfLines={1} style={styles.name}>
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
                onPress={() => sheet.current?.present()}
              />
            ),
          ]}
          onBack={() => Analytics.logEvent(AnalyticsEvents.AssistMessageBackClick, idsOf(session))}
        />
      }
      hasHorizontalPadding={false}
      centered={false}
    >
      {session && <Conversation session={session} conversation={talk} />}
      <AssistOptionsBottomSheet
        ref={sheet}
        isRestarting={talk.isRestarting}
        onRestart={() => restart().catch(() => undefined)}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  // The colours run over the text alone.
  title: { flex: 1, flexDirection: 'row-reverse' },
  name: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
