import { ChatFooter } from '@mirvela/chat/src/composer/ChatFooter';
import { UploadContextProvider } from '@mirvela/chat/src/composer/UploadContext';
import { MattermostProvider, useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import { showToast } from '@mirvela/core';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SessionProvider } from './SessionProvider';

const visitCode = new URLSearchParams(window.location.search).get('visit') ?? 'R101';
const showError = (text: string) => showToast({ text });

function VisitChatFooter() {
  const { me, initializeFetchApi } = useMattermost();
  useEffect(() => {
    initializeFetchApi().catch(() => undefined);
  }, [initializeFetchApi]);
  const { data: visit } = useReservationDetail(visitCode);
  const { channelId = '', status } = visit?.session ?? {};
  const { data: posts } = useChannelPosts(channelId, Boolean(me.token));
  if (!me.token || !channelId) return null;
  return (
    <UploadContextProvider channelId={channelId} posts={posts} onError={showError}>
      {() => (
        <View role="main" style={styles.page}>
          <ChatFooter
            isSpecialist
            channelId={channelId}
            status={status}
            orderNumber={visitCode}
            surveyHeaderData={{}}
          />
        </View>
      )}
    </UploadContextProvider>
  );
}

/** Demo page of a visit's chat footer, as the doctor's app shows it. /kit/specialist?visit=R101 selects the visit. */
export default function DoctorChatFooterDemo() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <MattermostProvider>
          <BottomSheetProvider>
            <ToastProvider>
              <VisitChatFooter />
            </ToastProvider>
          </BottomSheetProvider>
        </MattermostProvider>
      </SessionProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'flex-end' } });
