import { isMobileWeb, isWeb, showToast } from '@mirvela/core';
import type { Recording } from '@mirvela/core/src/device/audioTypes';
import type { PickedFile } from '@mirvela/core/src/device/photo';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { MessageInput, type MessageInputHandle } from '@mirvela/ui/src/inputs/MessageInput';
import type { OutgoingMessage } from '@mirvela/ui/src/inputs/messageDraft';
import type { DraftStore } from '@mirvela/ui/src/inputs/useMessageDraft';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ReplyBanner } from '../items/ReplyBanner';
import type { ReplyTarget } from '../types';
import { AttachmentSheet, type AttachmentSource } from './AttachmentSheet';
import {
  getPhotoTakenBeforeRestart,
  MAX_FILE_SIZE,
  pickFile,
  pickImageFromCamera,
  pickImageFromGallery,
} from './pickers';
import { RecordingBar } from './RecordingBar';

export type ChatInputHandle = MessageInputHandle;

type Props = {
  ref?: Ref<ChatInputHandle>;
  /** The chat that gets a photo, even if Android ends the app while the camera is open. */
  channelId?: string;
  /** The store from `useMessageDraft`. It keeps the text when the user leaves the chat. */
  draftStore?: DraftStore;
  /**
   * Sends the text. If the returned promise rejects, the text is put back into the field. `outgoingMessage` also
   * contains the quoted message.
   */
  onSend: (text: string, outgoingMessage: OutgoingMessage) => Promise<unknown>;
  /** Called with the files that the user has chosen: at least 1, at most `MAX_UPLOAD_FILES`. */
  onPickFile: (files: PickedFile[]) => void;
  /** The post to which the next message will reply. */
  replyTo?: ReplyTarget;
  onCancelReply?: () => void;
  /** True for the doctor, who can also send voice messages. */
  isSpecialist?: boolean;
  onVoiceSend?: (recording: Recording) => unknown;
};

export const MAX_UPLOAD_FILES = 8;

const PICKERS: Record<
  AttachmentSource,
  (channelId?: string) => Promise<PickedFile[] | PickedFile | undefined>
> = {
  CAMERA: pickImageFromCamera,
  GALLERY: pickImageFromGallery,
  FILE: () => pickFile(['image/*', 'application/pdf'], { multiple: true, sizeLimit: MAX_FILE_SIZE }),
};

/** The message field of a chat, with buttons for attachments. It sends nothing itself: the callbacks do. */
export function ChatInput({
  ref,
  channelId,
  draftStore,
  onSend,
  onPickFile,
  replyTo,
  onCancelReply,
  isSpecialist: isDoctor = false,
  onVoiceSend,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT' });
  const attachmentSheetRef = useRef<BottomSheetHandle>(null);
  const [isRecording, setRecording] = useState(false);

  const pickFiles = async (source: AttachmentSource) => {
    const pickerResult = await PICKERS[source](channelId).catch((error) => console.error('[pickers]', error));
    const files = [pickerResult ?? []].flat();
    if (files.length > MAX_UPLOAD_FILES) {
      const fileCounts = { count: MAX_UPLOAD_FILES, selected: files.length };
      showToast({ text: t('FOOTER.CHAT_INPUT.MAX_FILES', fileCounts) });
    } else if (files.length) onPickFile(files);
  };
  const sendRecoveredPhoto = useEffectEvent((photo?: PickedFile) => photo && onPickFile([photo]));
  useEffect(() => {
    getPhotoTakenBeforeRestart(channelId).then(
      (photo) => sendRecoveredPhoto(photo),
      (error) => console.error('[pickers]', error),
    );
  }, [channelId]);
  // On desktops, open the file dialog directly: it also offers pictures, and there is usually no camera.
  const chooseAttachment = () =>
    isWeb && !isMobileWeb ? pickFiles('FILE') : attachmentSheetRef.current?.present();

  return (
    <>
      {replyTo && onCancelReply && <ReplyBanner target={replyTo} onCancel={onCancelReply} />}
      {isRecording && onVoiceSend ? (
        <RecordingBar onSend={onVoiceSend} onEnd={() => setRecording(false)} />
      ) : (
        <MessageInput
          ref={ref}
          draftStore={draftStore}
          sendsOnEnter
          placeholder={t('FOOTER.CHAT_INPUT.PLACEHOLDER')}
          onSend={onSend}
          rightNode={
            <View style={styles.attachments}>
              <Icon
                name="Attachment"
                color={tokens.TEXT.REGULAR}
                aria-label={t('FOOTER.CHAT_INPUT.ATTACHMENT_OPTIONS.TITLE')}
                onPress={chooseAttachment}
              />
              {isDoctor && onVoiceSend && (
                <Icon
                  name="Voice"
                  color={tokens.TEXT.REGULAR}
                  aria-label={t('REPLY.VOICE')}
                  onPress={() => setRecording(true)}
                />
              )}
            </View>
          }
        />
      )}
      <AttachmentSheet ref={attachmentSheetRef} onSourceChosen={pickFiles} />
    </>
  );
}

const styles = StyleSheet.create({
  attachments: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, height: 40 },
});
