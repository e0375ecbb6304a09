import { ChatFooter, type ChatFooterHandle } from '@mirvela/chat/src/composer/ChatFooter';
import { ChatOptionsBottomSheet } from '@mirvela/chat/src/composer/ChatOptionsBottomSheet';
import { UploadContextProvider, type UploadHandle } from '@mirvela/chat/src/composer/UploadContext';
import { ChatIntro } from '@mirvela/chat/src/intro/ChatIntro';
import { getChatItemKey } from '@mirvela/chat/src/items/entries';
import type { PendingUpload, ReplyTarget } from '@mirvela/chat/src/types';
import { showToast } from '@mirvela/core';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { changesSide, Entry } from './visit/Entry';
import { Ground } from './visit/Ground';
import { useVisit } from './visit/useVisit';

const address = new URLSearchParams(window.location.search);
const code = address.get('visit') ?? 'R100';

function Visit() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CHAT' });
  const { userId, visit, channelId, status, posts } = useVisit(code);

  const list = useRef<ScrollView>(null);
  const uploads = useRef<UploadHandle>(null);
  const footer = useRef<ChatFooterHandle>(null);
  const options = useRef<BottomSheetHandle>(null);

  if (!visit || !status) return null;
  const { doctor, waistUpProfilePicture, supportContact = '', medicalFileTemplate = '' } = visit;
  const reply = (target: ReplyTarget) => footer.current?.setReply(target);
  const remove = ({ identifier }: PendingUpload) => uploads.current?.removeItem(identifier);
  const fail = (filename: string, upload?: PendingUpload) => {
    if (upload) remove(upload);
    showToast({ text: upload ? t('UPLOAD_ERROR', { filename }) : t('DOWNLOAD_ERROR') });
  };
  return (
    <UploadContextProvider ref={uploads} posts={posts}>
      {(pending) => {
        const items = [...pending, ...posts];
        return (
          <View role="main" style={styles.page}>
            <View style={styles.page}>
              <View style={styles.bar}>
                <Icon name="MoreVert" aria-label="منو" onPress={() => options.current?.present()} />
              </View>
              <ScrollView ref={list} contentContainerStyle={styles.list}>
                {status === SessionStatus.WaitingForDoctor && (
                  <ChatIntro
                    rulesVoiceId={visit.rulesVoiceId}
                    medicalFileTemplate={medicalFileTemplate}
                    slaDeadline={visit.slaDeadline}
                    creationDate={visit.createdAt}
                    onCopyPress={() => footer.current?.setText(medicalFileTemplate)}
                  />
                )}
                {items
                  .map((item, index) => (
                    <Entry
                      key={getChatItemKey(item, index)}
                      item={item}
                      channelId={channelId}
                      userId={userId}
                      status={status}
                      hasMoreGap={changesSide(items, index, userId)}
                      onReply={reply}
                      onFailure={fail}
                      onCancel={remove}
                    />
                  ))
                  .reverse()}
              </ScrollView>
            </View>
            <ChatFooter
              ref={footer}
              channelId={channelId}
              status={status}
              isSpecialist={address.has('specialist')}
              orderNumber={code}
              surveySlug={visit.surveySlug}
              surveyHeaderData={{
                categoryName: doctor.departmentName,
                doctorFirstName: doctor.firstName,
                doctorLastName: doctor.lastName,
                doctorWaistUpPhoto: waistUpProfilePicture,
              }}
              onMessageSent={() => setTimeout(() => list.current?.scrollToEnd(), 50)}
              onSendError={(text) => showToast({ text })}
            />
            <ChatOptionsBottomSheet
              ref={options}
              supportPhone={supportContact}
              orderNumber={code}
              sessionStatus={status}
            />
          </View>
        );
      }}
    </UploadContextProvider>
  );
}

/** A visit with all that its chat puts together: /kit/composer?visit=R100, with &specialist as a doctor has it. */
export default function Part() {
  return (
    <Ground>
      <Visit />
    </Ground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row', padding: 8 },
  list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
});
