import { ChatFooter, type ChatFooterHandle } from '@mirvela/chat/src/composer/ChatFooter';
import { ChatOptionsBottomSheet } from '@mirvela/chat/src/composer/ChatOptionsBottomSheet';
import { UploadContextProvider } from '@mirvela/chat/src/composer/UploadContext';
import { AudioPlayersProvider } from '@mirvela/chat/src/files/AudioPlayersProvider';
import { ImagePreviewProvider } from '@mirvela/chat/src/files/ImagePreviewProvider';
import { useDeletePostMutation } from '@mirvela/chat/src/posts/posts';
import { GlobalEvent, GlobalEvents, LinkType, MAX_CONTAINER_WIDTH, showToast } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, useDeepLink, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { CHAT_BACKGROUND, CHAT_BACKGROUND_DARK } from '@mirvela/ui/src/assets/images';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { HiddenFromSessionReplay } from '@mirvela/ui/src/page/HiddenFromSessionReplay';
import { Page } from '@mirvela/ui/src/page/Page';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useRef } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import type { ChatContextValue } from './ChatRow';
import { ChatTimeline } from './ChatTimeline';
import { getInAppPath, toBase64 } from './links';
import { useVisitChat } from './useVisitChat';

/** The talk with the doctor of a visit. */
export function ClinicChat() {
  const code = String(useParams('Chat').reservationId);
  // What she has written belongs to one visit.
  return <VisitChat key={code} code={code} />;
}

function VisitChat({ code }: { code: string }) {
  const { t } = useLanguage(Namespace.Mobile);
  const { deepLink } = useDeepLink();
  const { visit, channelId, status, posts, userId, pageProps } = useVisitChat(code);
  const { mutateAsync: onDelete, isLoading: isDeleting } = useDeletePostMutation();
  const list = useRef<ListHandle>(null);
  const footer = useRef<ChatFooterHandle>(null);
  const options = useRef<BottomSheetHandle>(null);

  const chatContext: Omit<ChatContextValue, 'onJumpToPost'> | undefined = visit && {
    visit,
    userId,
    isDeleting,
    onDelete,
    onReply: (target) => footer.current?.setReply(target),
    onDownloadError: () => showToast({ text: t('SCREENS.CHAT.DOWNLOAD_ERROR') }),
    onLink(text) {
      const address = text.replace(/\/+$/, '');
      const url = getInAppPath(address);
      if (url === undefined) pushTo(PAGES.BROWSER_LINK.COMPONENT, { url: toBase64(address) });
      else deepLink({ type: LinkType.InApp, url });
    },
    async onCopyTemplate() {
      const { medicalFileTemplate = '' } = visit;
      // Browsers copy only during the press itself.
      const copying = copyText(medicalFileTemplate);
      footer.current?.setText(medicalFileTemplate);
      Analytics.logEvent(AnalyticsEvents.TelehealthCopyHistoryMessage);
      if (await copying) showToast({ text: t('SCREENS.CHAT.COPY_SUCCESS') });
    },
  };
  // The message takes a moment to stand in the list.
  const showNewest = () =>
    setTimeout(() => requestAnimationFrame(() => list.current?.scrollToEnd({ animated: true })), 50);

  const { firstName = '', lastName = '', departmentName = '' } = visit?.doctor ?? {};
  const { title = '', durationSla: duration, shouldShowDuration } = visit?.type ?? {};
  const kind = duration && shouldShowDuration ? 'WITH_DURATION' : 'WITHOUT_DURATION';
  const header = (
    <Header
      title={`${firstName} ${lastName}`.trim() || ' '}
      subtitle={visit ? t(`SCREENS.CHAT.${kind}`, { title, duration }) : ' '}
      onBack={() => GlobalEvent.emit(GlobalEvents.StopAllAudio)}
      leftActions={[
        <Icon
          key="options"
          name="MoreVert"
          size={20}
          aria-label={t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.OTHER_OPTIONS')}
          onPress={() => options.current?.present()}
        />,
      ]}
    />
  );

  return (
    <ImagePreviewProvider maxContainerWidth={MAX_CONTAINER_WIDTH}>
      <AudioPlayersProvider>
        <UploadContextProvider
          channelId={channelId}
          posts={posts.data}
          onError={(filename) => showToast({ text: t('SCREENS.CHAT.UPLOAD_ERROR', { filename }) })}
        >
          {(pending) => (
            <Page {...pageProps} header={header} hasHorizontalPadding={false} centered={false}>
              {/* What she writes and quotes is as private as what was said. */}
              <HiddenFromSessionReplay>
                <Wallpaper>
                  {chatContext && channelId ? (
                    <ChatTimeline {...{ list, chatContext, posts }} uploads={pending} />
                  ) : (
                    <Waiting />
                  )}
                </Wallpaper>
                {channelId && status && (
                  <ChatFooter
                    ref={footer}
                    {...{ channelId, status }}
                    orderNumber={code}
                    surveySlug={visit?.surveySlug}
                    surveyHeaderData={{
                      categoryName: departmentName,
                      doctorFirstName: firstName,
                      doctorLastName: lastName,
                      doctorWaistUpPhoto: visit?.waistUpProfilePicture,
                    }}
                    onMessageSent={showNewest}
                  />
                )}
              </HiddenFromSessionReplay>
              {status && visit?.supportContact && (
                <ChatOptionsBottomSheet
                  ref={options}
                  orderNumber={code}
                  supportPhone={visit.supportContact}
                  sessionStatus={status}
                />
              )}
            </Page>
          )}
        </UploadContextProvider>
      </AudioPlayersProvider>
    </ImagePreviewProvider>
  );
}

function Wallpaper({ children }: { children: ReactNode }) {
  const { theme } = useTheme();
  return (
    <ImageBackground
      source={theme === Theme.Dark ? CHAT_BACKGROUND_DARK : CHAT_BACKGROUND}
      resizeMode="stretch"
      style={styles.wallpaper}
    >
      {children}
    </ImageBackground>
  );
}

/** The visit is paid, and the clinic is opening it. */
function Waiting() {
  const { tokens } = useTheme();
  return (
    <View style={styles.waiting}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picture is wider than a phone, whose browser would lay out sheets by its width.
  wallpaper: { flex: 1, width: '100%', overflow: 'hidden' },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
