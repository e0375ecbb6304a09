import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { VoiceItem } from '../files/VoiceItem';
import { MattermostContext } from '../MattermostProvider';
import { DeadlineTracker } from './DeadlineTracker';

type Props = {
  /** The id of a voice file that explains the rules of a visit. */
  rulesVoiceId?: string;
  /** A text with questions about the user's health. The user can copy it, fill it in and send it as a message. */
  medicalFileTemplate?: string;
  /** Called when the user wants to copy `medicalFileTemplate`. */
  onCopyPress: () => void;
  /** The time by which the doctor should reply. */
  slaDeadline?: string;
  /** When the visit was booked. */
  creationDate?: string;
};

const logVoicePlay = () => Analytics.logEvent(AnalyticsEvents.TelehealthPlayIntroVoice);

/** Shown at the top of a chat while the user waits for the doctor. */
export const ChatIntro = memo(function ChatIntro({
  rulesVoiceId: rulesAudioFileId,
  medicalFileTemplate: healthQuestions,
  onCopyPress,
  ...countdownProps
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.CHAT.INTRO' });
  const session = useContext(MattermostContext);
  return (
    <View style={styles.intro}>
      <DeadlineTracker {...countdownProps} />
      <Text style={styles.title}>{t('DOCTOR_ANSWER_TIME')}</Text>
      {rulesAudioFileId && (
        <>
          <Text style={styles.text}>{t('VOICE_TITLE')}</Text>
          <View style={styles.voiceContainer}>
            {/*
              The voice file is downloaded as soon as this mounts, so wait for the chat token. Programs without a
              `MattermostProvider` sign in before they show the chat.
            */}
            {(!session || session.me.token) && (
              <VoiceItem
                mode="download"
                fileId={rulesAudioFileId}
                name=""
                itemType="sent"
                time=""
                chatStatus={SessionStatus.Chatting}
                onVoicePlay={logVoicePlay}
                style={styles.voice}
              />
            )}
          </View>
        </>
      )}
      {healthQuestions ? (
        <View style={styles.card}>
          <View style={styles.row}>
            <Icon name="Pin" color={tokens.PRIMARY.REGULAR} />
            <Text style={[styles.text, styles.requestText]}>{t('PLEASE_ENTER_INFO')}</Text>
          </View>
          <Text style={styles.text}>{healthQuestions}</Text>
          <Press fadeOnPress role="button" style={[styles.row, styles.copyButton]} onPress={onCopyPress}>
            <Icon name="Copy" color={tokens.PRIMARY.REGULAR} />
            <Text style={styles.copyText}>{t('COPY')}</Text>
          </Press>
        </View>
      ) : null}
    </View>
  );
});

const getStyles = themed(({ BACKGROUND, PRIMARY }) =>
  StyleSheet.create({
    intro: { alignItems: 'center', gap: 12, paddingVertical: 16 },
    title: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, textAlign: 'center' },
    text: { fontSize: 14, lineHeight: 24 },
    voiceContainer: { width: '100%', minHeight: 74 },
    voice: { width: '100%', maxWidth: '100%', backgroundColor: PRIMARY.LIGHT },
    card: {
      gap: 12,
      width: '100%',
      maxWidth: 300,
      padding: 16,
      borderRadius: 12,
      backgroundColor: BACKGROUND.ELEVATED,
    },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    requestText: { flexShrink: 1 },
    copyButton: { alignSelf: 'center', paddingVertical: 4 },
    copyText: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
  }),
);
