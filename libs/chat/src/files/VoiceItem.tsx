import { isIos } from '@mirvela/core';
import { PlayStatus } from '@mirvela/core/src/device/AudioController';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { saveFile } from '@mirvela/core/src/device/saveFile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Bubble, type MessageBubbleProps, useMaxBubbleWidth } from '../items/Bubble';
import { useAudioPlayer } from './AudioPlayersProvider';
import { getFileKey } from './getFileKey';
import { PlaybackPosition } from './PlaybackPosition';
import { TransferRing } from './TransferRing';
import { type TransferProps, useFileTransfer } from './useFileTransfer';

type Props = MessageBubbleProps &
  TransferProps & {
    /** Called when playback starts from the beginning, but not when it is resumed. */
    onVoicePlay?: () => void;
    style?: StyleProp<ViewStyle>;
  };

function VoicePlayer({ onVoicePlay, style, ...props }: Props) {
  const { mode: transferDirection, name, itemType: messageDirection } = props;
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { t: translateAudio } = useLanguage(Namespace.Audio);
  const width = useMaxBubbleWidth();
  const player = useAudioPlayer(getFileKey(props) ?? '');
  const playState = useSyncExternalStore(player.addPlayListener, () => player.playback.playState);
  const isUnplayable = useSyncExternalStore(player.addPlayListener, () => player.playback.isUnplayable);

  const loadAudio = ({ uri }: ReceivedFile, name: string) => {
    player.getFileMeta(player.saveAudio(name, uri));
  };
  const { data, transfer, isLoading, isError, canceled, cancel, refetch, handlePress } = useFileTransfer(
    props,
    loadAudio,
    loadAudio,
  );
  const fetchAudio = useEffectEvent(handlePress);
  useEffect(() => {
    if (transferDirection === 'download' && !player.soundUri) fetchAudio();
  }, [transferDirection, player]);

  const needsDownload = canceled || isError;
  const isPlaying = playState === PlayStatus.Playing;
  const button = (() => {
    if (needsDownload) return { icon: 'Download', label: t('DOWNLOAD') };
    if (isLoading) return { icon: 'Close', label: t('CANCEL_TRANSFER') };
    if (isUnplayable) return { icon: 'Download', label: t('SAVE_FILE', { name }) };
    return isPlaying ? { icon: 'Pause', label: t('PAUSE') } : { icon: 'Play', label: t('PLAY') };
  })();
  function handleButtonPress() {
    if (isLoading) return cancel();
    if (transferDirection === 'upload') return;
    if (needsDownload) return void refetch();
    if (isUnplayable) return void (data && saveFile(data, name));
    if (playState === PlayStatus.Paused) return player.resume();
    if (isPlaying) return player.pause();
    if (!player.soundUri) return;
    player.play(player.soundUri);
    onVoicePlay?.();
  }

  // Browsers on iPhones only allow sound to start during the touch event. So this button reacts to the touch and
  // ignores the click that follows. A click without a touch comes from a keyboard or a screen reader.
  const wasTouched = useRef(false);
  const onTouchStart = () => {
    // An unplayable file is saved instead. Browsers only allow that during the click, not during the touch.
    if (isUnplayable) return;
    wasTouched.current = true;
    handleButtonPress();
  };
  const onPress = () => {
    if (!wasTouched.current) handleButtonPress();
    wasTouched.current = false;
  };

  return (
    <Bubble {...props} style={[{ width }, style]}>
      <View style={styles.row}>
        <TransferRing
          transfer={transfer}
          ringSize={50}
          containerSize={50}
          isRingHidden={!isLoading || canceled}
        >
          <Press
            role="button"
            aria-label={button.label}
            style={styles.button}
            onPress={onPress}
            {...(isIos && { onTouchStart })}
          >
            <Icon name={button.icon} size={18} color={tokens.ON_COLOR.REGULAR} />
          </Press>
        </TransferRing>
        {isUnplayable ? (
          <Text role="status" style={styles.unplayable}>
            {translateAudio('UNPLAYABLE')}
          </Text>
        ) : (
          <PlaybackPosition
            player={player}
            trackColor={messageDirection === 'received' ? 'light' : 'white'}
          />
        )}
      </View>
    </Bubble>
  );
}

/** A voice message. It is downloaded when it mounts, so that it plays immediately when the user presses the button. */
export const VoiceItem = memo(function VoiceItem(props: Props) {
  return <VoicePlayer key={getFileKey(props)} {...props} />;
});

const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    unplayable: { flex: 1, fontSize: 12 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderRadius: 20,
      backgroundColor: PRIMARY.REGULAR,
    },
  }),
);
