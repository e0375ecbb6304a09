import { formatSeconds } from '@mirvela/core';
import type { AudioController } from '@mirvela/core/src/device/AudioController';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Slider } from '@mirvela/ui/src/choice/Slider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { audio: AudioController; background: 'light' | 'white' };

/** Where a sound stands, and the way to another place in it. It alone re-renders while the sound plays. */
export function PlaybackPosition({ audio, background }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { playState, playTime, duration } = useSyncExternalStore(audio.addPlayListener, () => audio.playback);
  // While she holds the thumb the sound goes on where it was.
  const [draggedSeconds, setDraggedSeconds] = useState<number>();
  const isAtStart = playState === 'stopped' && playTime === 0;
  const displayedTime = formatSeconds(draggedSeconds ?? (isAtStart ? duration : playTime));
  return (
    <View style={styles.position}>
      <Slider
        aria-label={t('POSITION')}
        aria-valuetext={displayedTime}
        value={playTime}
        maximumValue={duration || 1}
        onValueChange={setDraggedSeconds}
        onSlidingComplete={(seconds) => {
          setDraggedSeconds(undefined);
          audio.seek(seconds);
        }}
        style={styles.slider}
        trackStyle={styles.track}
        thumbStyle={[styles.thumb, { borderColor: tokens.PRIMARY.REGULAR }]}
        thumbTintColor={tokens.ON_COLOR.REGULAR}
        minimumTrackTintColor={tokens.PRIMARY.REGULAR}
        maximumTrackTintColor={background === 'light' ? tokens.BACKGROUND.LIGHT : tokens.BACKGROUND.WHITE}
      />
      {/* It has its place before it is known: the slider would shrink. */}
      <Text style={[styles.time, { color: tokens.TEXT.REGULAR }]}>{duration > 0 && displayedTime}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  position: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  slider: { flex: 1 },
  track: { height: 8 },
  // White on what may be white.
  thumb: { width: 12, height: 12, borderWidth: 2 },
  time: { fontSize: 12, minWidth: 34 },
});
