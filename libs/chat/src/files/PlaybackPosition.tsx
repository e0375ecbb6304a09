import { formatSeconds } from '@mirvela/core';
import type { AudioController } from '@mirvela/core/src/device/AudioController';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Slider } from '@mirvela/ui/src/choice/Slider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { player: AudioController; trackColor: 'light' | 'white' };

/**
 * A slider that shows and changes the playback position. It is a separate component, so that the message bubble doesn't
 * re-render while the sound plays.
 */
export function PlaybackPosition({ player, trackColor }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { playState, playTime, duration } = useSyncExternalStore(
    player.addPlayListener,
    () => player.playback,
  );
  // The position of the thumb while the user drags it. The sound continues at its old position until the user releases
  // the thumb.
  const [draggedSeconds, setDraggedSeconds] = useState<number>();
  const isStoppedAtStart = playState === 'stopped' && playTime === 0;
  const displayedTime = formatSeconds(draggedSeconds ?? (isStoppedAtStart ? duration : playTime));
  return (
    <View style={styles.container}>
      <Slider
        aria-label={t('POSITION')}
        aria-valuetext={displayedTime}
        value={playTime}
        maximumValue={duration || 1}
        onValueChange={setDraggedSeconds}
        onSlidingComplete={(seconds) => {
          setDraggedSeconds(undefined);
          player.seek(seconds);
        }}
        style={styles.slider}
        trackStyle={styles.track}
        thumbStyle={[styles.thumb, { borderColor: tokens.PRIMARY.REGULAR }]}
        thumbTintColor={tokens.ON_COLOR.REGULAR}
        minimumTrackTintColor={tokens.PRIMARY.REGULAR}
        maximumTrackTintColor={trackColor === 'light' ? tokens.BACKGROUND.LIGHT : tokens.BACKGROUND.WHITE}
      />
      {/* The text has a minimum width, because the slider would shrink when the duration becomes known. */}
      <Text style={[styles.time, { color: tokens.TEXT.REGULAR }]}>{duration > 0 && displayedTime}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  slider: { flex: 1 },
  track: { height: 8 },
  // The border keeps the white thumb visible on a white bubble.
  thumb: { width: 12, height: 12, borderWidth: 2 },
  time: { fontSize: 12, minWidth: 34 },
});
