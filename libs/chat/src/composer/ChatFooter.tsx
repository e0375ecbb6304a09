import type { Recording } from '@mirvela/core/src/device/audioTypes';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useStartChatMutation } from '@mirvela/data/src/telehealth/chat';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { SurveyDoctorHeaderData } from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import type { OutgoingMessage } from '@mirvela/ui/src/inputs/messageDraft';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { useMattermost } from '../MattermostProvider';
import { prepareSavedPostWatcher } from '../posts/postOnce';
import { useCreatePostMutation } from '../posts/posts';
import type { ReplyTarget } from '../types';
import { ChatClosedNotice, ChatClosedText } from './ChatClosedNotice';
import { ChatFooterFeedback } from './ChatFooterFeedback';
import { ChatInput, type ChatInputHandle } from './ChatInput';
import { createUploadItem, type FileOrRecording } from './createUploadItem';
import { useUploadContext } from './UploadContext';
import { useDraftAndReplyTarget } from './useDraftAndReplyTarget';

export type ChatFooterHandle = {
  /** Adds a text below what the user has already typed, unless it is already there. Focuses the message field. */
  setText: (text: string) => void;
  /** Makes the next message a reply to this post. */
  setReply: (target: ReplyTarget) => void;
};

type Props = {
  ref?: Ref<ChatFooterHandle>;
  channelId: string;
  status?: SessionStatus;
  /** True for the doctor, who can start the visit and send voice messages. */
  isSpecialist?: boolean;
  /** The code of the visit, which users see as its order number. */
  orderNumber: string;
  /** The survey about the visit. Undefined after the user has rated the visit. */
  surveySlug?: string;
  surveyHeaderData: SurveyDoctorHeaderData;
  /** Called after the message has been saved and added to the chat. */
  onMessageSent?: () => void;
};

/**
 * The footer of a chat: the message field during the visit, and a notice or the rating button after it. It moves up
 * with the keyboard, so don't wrap it in another footer.
 */
export function ChatFooter({
  ref,
  channelId,
  status,
  isSpecialist: isDoctor = false,
  orderNumber: visitCode,
  surveySlug,
  surveyHeaderData,
  onMessageSent,
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.FOOTER' });
  const { me: chatAccount } = useMattermost();
  const { uploadItems } = useUploadContext();
  const { mutateAsync: createPost } = useCreatePostMutation();
  const { mutate: startChat, isLoading: isStarting } = useStartChatMutation();
  const cache = useQueryClient();
  const inputRef = useRef<ChatInputHandle>(null);
  const { draftStore, replyTo, setReplyTo } = useDraftAndReplyTarget(channelId);

  useImperativeHandle(
    ref,
    () => ({
      setText(text) {
        const currentText = inputRef.current?.getMessage() ?? '';
        if (!currentText.includes(text))
          inputRef.current?.setMessage(currentText ? `${currentText}\n${text}` : text);
        inputRef.current?.focus();
      },
      setReply(target) {
        setReplyTo(target);
        inputRef.current?.focus();
      },
    }),
    [setReplyTo],
  );

  async function sendMessage(message: string, outgoingMessage: OutgoingMessage) {
    outgoingMessage.subscribeToLateDelivery = prepareSavedPostWatcher(cache, {
      channelId,
      message,
      rootId: replyTo?.id,
    });
    await createPost({
      channelId,
      message,
      rootId: replyTo?.id,
      createAt: 0,
      updateAt: globalThis.Date.now(),
      userId: chatAccount.userId ?? '',
      fileIds: [],
      replyCount: 0,
      metadata: {},
      props: { disableGroupHighlight: true },
    });
    if (status === SessionStatus.WaitingForDoctor)
      Analytics.logEvent(AnalyticsEvents.TelehealthSendMessageWaiting);
    onMessageSent?.();
  }
  const uploadFiles = (files: FileOrRecording[]) => {
    uploadItems(files.map((file) => createUploadItem(file, replyTo)));
    setReplyTo(undefined);
  };
  const sendVoice = ({ data, type, fileExtension }: Recording) =>
    uploadFiles([{ data, type, name: `voice-${Date().toFormat()}.${fileExtension}` }]);

  const renderContent = () => {
    switch (status) {
      case SessionStatus.Canceled:
        return (
          <ChatClosedNotice title={t('CANCELED')}>
            <ChatClosedText>{t(isDoctor ? 'SPECIALIST_CANCEL' : 'CANCELED_DESCRIPTION')}</ChatClosedText>
          </ChatClosedNotice>
        );
      case SessionStatus.Finished:
        return (
          <ChatClosedNotice title={t('EXPIRED')}>
            {isDoctor ? (
              <ChatClosedText>{t('EXPIRED_DESCRIPTION')}</ChatClosedText>
            ) : (
              <ChatFooterFeedback
                surveySlug={surveySlug}
                reservationCode={visitCode}
                surveyHeaderData={surveyHeaderData}
              />
            )}
          </ChatClosedNotice>
        );
      default:
        if (isDoctor && status === SessionStatus.WaitingForDoctor)
          return (
            <Button
              fullWidth
              label={t('START_CHAT')}
              loading={isStarting}
              onPress={() => startChat(visitCode)}
            />
          );
        // Keep the same `ChatInput` when the visit starts. A new one would lose the focus while the user is typing.
        return (
          <ChatInput
            ref={inputRef}
            channelId={channelId}
            draftStore={draftStore}
            isSpecialist={isDoctor}
            replyTo={replyTo}
            onCancelReply={() => setReplyTo(undefined)}
            onSend={sendMessage}
            onPickFile={uploadFiles}
            onVoiceSend={sendVoice}
          />
        );
    }
  };
  return status && status !== SessionStatus.Archived && <Footer>{renderContent()}</Footer>;
}
