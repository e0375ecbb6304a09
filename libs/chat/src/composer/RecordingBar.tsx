/*
 * Records a voice message and shows its running time between a delete and a send button. An
 * `AudioController` owns the recording and its state, and the component subscribes to it. Sending
 * stops the recorder, passes on the result and then calls `onEnd`; deleting only calls `onEnd` and
 * relies on the parent to unmount the bar.
 */
import { formatSeconds, showToast } from '@mirvela/core';
import { AudioController } from '@mirvela/core/src/device/AudioController';
import type { Recording } from '@mirvela/core/src/device/audioTypes';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { SendButton } from '@mirvela/ui/src/inputs/SendButton';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  onSend: (recording: Recording) => unknown;
  /** Called when the recording was sent or deleted, and when it can't start, for example without a microphone. */
  onEnd: () => void;
};

/**
 * Replaces the message field while a voice message is recorded. The recording starts when this component mounts and
 * stops when it unmounts.
 */
export function RecordingBar({ onSend, onEnd }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT' });
  // The initializer function creates one controller per mount. Calling the constructor directly in
  // the argument would create another one on each render.
  const [recorder] = useState(() => new AudioController());
  // `recordTime` is in milliseconds, so 65000 is passed to `formatSeconds` as 65. The getter must
  // return the same object until something changes, otherwise React would keep rendering.
  const { status, recordTime: recordedMs } = useSyncExternalStore(
    recorder.addRecordListener,
    () => recorder.recording,
  );

  // As an effect event, this sees the latest `t` and `onEnd` without being a dependency of the
  // effect below. As a dependency, a new `onEnd` would stop and restart the recording.
  const reportStartError = useEffectEvent((error: unknown) => {
    console.error('[recorder]', error);
    showToast({ text: t('NO_MICROPHONE') });
    onEnd();
  });
  useEffect(() => {
    recorder.startRecord().catch((error) => reportStartError(error));
    // This is what stops the recording after a press on delete. After sending it is a second stop,
    // so a rejection is ignored.
    return () => void recorder.stopRecord().catch(() => undefined);
  }, [recorder]);
  const sendRecording = async () => {
    // Wait for the recording before calling `onEnd`, which unmounts the bar. If stopping fails,
    // `void` turns the toast's result into undefined, so nothing is sent but the bar still closes.
    const recording = await recorder
      .stopRecord()
      .catch(() => void showToast({ text: t('NOTHING_RECORDED') }));
    if (recording) onSend(recording);
    onEnd();
  };

  return (
    <View style={styles.bar}>
      <Icon
        name="Delete"
        color={tokens.SEMANTIC.ERROR.REGULAR}
        aria-label={t('CHAT_ITEM_OPTIONS_BOTTOM_SHEET.DELETE.TEXT')}
        onPress={onEnd}
      />
      <Text role="timer" style={styles.time}>
        {formatSeconds(recordedMs / 1000)}
      </Text>
      <SendButton hasContent={status === 'recording'} isSending={false} onPress={sendRecording} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, height: 40 },
  time: { flex: 1, fontSize: 16 },
});
