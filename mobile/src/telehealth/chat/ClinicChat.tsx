/*
 * Builds the chat page of a clinic visit. `ClinicChat` reads the reservation id and mounts
 * `VisitChat`, which gets the visit, channel and posts from `useVisitChat` and passes them on to
 * the header, timeline, footer and options sheet. Refs held here connect these parts: a reply
 * chosen in the timeline goes to the footer, and a sent message makes the list scroll. Visit,
 * channel and status can be missing at first, so the timeline, footer and sheet are each rendered
 * once their own data is there.
 */
import { ChatFooter, type ChatFooterHandle } from '@mirvela/chat/src/composer/ChatFooter';
import { ChatOptionsBottomSheet } from '@mirvela/chat/src/composer/ChatOptionsBottomSheet';
import { UploadContextProvider } from '@mirvela/chat/src/composer/UploadContext';
import { AudioPlayersProvider } from '@mirvela/chat/src/files/AudioPlayersProvider';
import { ImagePreviewProvider } from '@mirvela/chat/src/files/ImagePreviewProvider';
import { useDeletePostMutation } from '@mirvela/chat/src/posts/posts';
import { GlobalEvent, GlobalEvents, MAX_CONTAINER_WIDTH, showToast } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink, useParams } from '@mirvela/navigation';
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
import { toInAppLink } from './links';
import { useVisitChat } from './useVisitChat';

export function ClinicChat() {
  // Converted because it's used as text: as the key, and as the order number of the footer and the
  // options sheet.
  const reservationId = String(useParams('Chat').reservationId);
  // Remount for another visit, because the text in the message field belongs to one visit.
  return <VisitChat key={reservationId} reservationId={reservationId} />;
}

function VisitChat({ reservationId }: { reservationId: string }) {
  const { t } = useLanguage(Namespace.Mobile);
  const { deepLink: openLink } = useDeepLink();
  const { visit, channelId, status, postsQuery, userId, pageProps } = useVisitChat(reservationId);
  // A single mutation serves all posts, so `isDeleting` doesn't tell which post is being deleted.
  const { mutateAsync: deletePost, isLoading: isDeleting } = useDeletePostMutation();
  // These refs let the page call into its children. They are `null` while a child isn't rendered,
  // for example the footer before the channel exists, so the calls use `?.`.
  const listRef = useRef<ListHandle>(null);
  const footerRef = useRef<ChatFooterHandle>(null);
  const optionsSheetRef = useRef<BottomSheetHandle>(null);

  // Stays `undefined` until the visit is there, so the rows can rely on `visit`. The timeline
  // isn't rendered before that.
  const chatContext: Omit<ChatContextValue, 'onJumpToPost'> | undefined = visit && {
    visit,
    userId,
    isDeleting,
    onDelete: deletePost,
    onReply: (target) => footerRef.current?.setReply(target),
    onDownloadError: () => showToast({ text: t('SCREENS.CHAT.DOWNLOAD_ERROR') }),
    onLinkPress: (url) => openLink(toInAppLink(url)),
    // Puts the questions into the message field as well, without waiting for the copy. Only the
    // toast depends on the result: it's skipped if `copyText` resolves to a falsy value.
    async onCopyMedicalQuestions() {
      const { medicalFileTemplate: medicalQuestions = '' } = visit;
      // Start copying first: browsers only allow it while they handle the press.
      const copyPromise = copyText(medicalQuestions);
      footerRef.current?.setText(medicalQuestions);
      Analytics.logEvent(AnalyticsEvents.TelehealthCopyHistoryMessage);
      if (await copyPromise) showToast({ text: t('SCREENS.CHAT.COPY_SUCCESS') });
    },
  };
  // Wait until the list has rendered the new message. Otherwise the list would only scroll to the previous message.
  const scrollToNewestMessage = () =>
    setTimeout(() => requestAnimationFrame(() => listRef.current?.scrollToEnd({ animated: true })), 50);

  // The defaults cover a visit that hasn't loaded or has no doctor. The joined name is then a lone
  // space, which `trim` empties, so the header falls back to `' '`.
  const { firstName = '', lastName = '', departmentName = '' } = visit?.doctor ?? {};
  const { title = '', durationSla: duration, shouldShowDuration } = visit?.type ?? {};
  // The duration is mentioned only if it's set, isn't 0 and is meant to be shown. The result
  // completes a translation key, for example `SCREENS.CHAT.WITH_DURATION`, so a renamed key has to
  // be changed here too.
  const subtitleKey = duration && shouldShowDuration ? 'WITH_DURATION' : 'WITHOUT_DURATION';
  // Going back emits a global event to stop all audio. The options button does nothing until the
  // sheet is rendered, which takes a status and a support contact.
  const header = (
    <Header
      title={`${firstName} ${lastName}`.trim() || ' '}
      subtitle={visit ? t(`SCREENS.CHAT.${subtitleKey}`, { title, duration }) : ' '}
      onBack={() => GlobalEvent.emit(GlobalEvents.StopAllAudio)}
      leftActions={[
        <Icon
          key="options"
          name="MoreVert"
          size={20}
          aria-label={t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.OTHER_OPTIONS')}
          onPress={() => optionsSheetRef.current?.present()}
        />,
      ]}
    />
  );

  // The providers enclose the whole page, because the timeline and the footer both sit inside
  // them. `UploadContextProvider` hands its uploads to the function below, which is how they reach
  // the timeline. The timeline needs the visit and the channel, the footer the channel and a
  // status, so one can be there without the other.
  return (
    <ImagePreviewProvider maxContainerWidth={MAX_CONTAINER_WIDTH}>
      <AudioPlayersProvider>
        <UploadContextProvider
          channelId={channelId}
          posts={postsQuery.data}
          onError={(filename) => showToast({ text: t('SCREENS.CHAT.UPLOAD_ERROR', { filename }) })}
        >
          {(uploads) => (
            <Page {...pageProps} header={header} hasHorizontalPadding={false} centered={false}>
              {/* Also contains the footer, because what the user is writing is as private as the messages. */}
              <HiddenFromSessionReplay>
                <ChatBackground>
                  {chatContext && channelId ? (
                    <ChatTimeline {...{ listRef, chatContext, postsQuery }} uploads={uploads} />
                  ) : (
                    <WaitingForChat />
                  )}
                </ChatBackground>
                {channelId && status && (
                  <ChatFooter
                    ref={footerRef}
                    {...{ channelId, status }}
                    orderNumber={reservationId}
                    surveySlug={visit?.surveySlug}
                    surveyHeaderData={{
                      categoryName: departmentName,
                      doctorFirstName: firstName,
                      doctorLastName: lastName,
                      doctorWaistUpPhoto: visit?.waistUpProfilePicture,
                    }}
                    onMessageSent={scrollToNewestMessage}
                  />
                )}
              </HiddenFromSessionReplay>
              {status && visit?.supportContact && (
                <ChatOptionsBottomSheet
                  ref={optionsSheetRef}
                  orderNumber={reservationId}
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

/**
 * The image follows the theme. The timeline and the spinner are both passed in as children, so the
 * background stays the same when one replaces the other.
 */
function ChatBackground({ children }: { children: ReactNode }) {
  const { theme } = useTheme();
  return (
    <ImageBackground
      source={theme === Theme.Dark ? CHAT_BACKGROUND_DARK : CHAT_BACKGROUND}
      resizeMode="stretch"
      style={styles.background}
    >
      {children}
    </ImageBackground>
  );
}

/** Shown after the payment, until the clinic has opened the visit's chat. */
function WaitingForChat() {
  const { tokens } = useTheme();
  return (
    <View style={styles.centered}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The image is wider than a phone. Without `overflow: 'hidden'`, it would widen the page, and bottom sheets with it.
  background: { flex: 1, width: '100%', overflow: 'hidden' },
  centered: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
