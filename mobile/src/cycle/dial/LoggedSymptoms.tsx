import type { LoggedSymptom } from '@mirvela/data/src/cycle/symptoms';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

const MAX_CIRCLE_COUNT = 5;
/** Width that each circle adds to the row. The circles are wider, but they overlap. */
const CIRCLE_SPACING = 26;

/** Shows the symptoms of a day as overlapping circles. If some don't fit, the first circle shows their number. */
export function LoggedSymptoms({ symptoms }: { symptoms: LoggedSymptom[] }) {
  const { tokens } = useTheme();
  const [maxCircleCount, setMaxCircleCount] = useState(MAX_CIRCLE_COUNT);
  const hasHiddenSymptoms = symptoms.length > maxCircleCount;
  const visibleSymptoms = hasHiddenSymptoms ? symptoms.slice(0, maxCircleCount - 1) : symptoms;
  const circleStyle = [styles.circle, styles.overlapping, { borderColor: tokens.DIVIDER }];
  return (
    <View
      aria-hidden
      style={styles.row}
      onLayout={({ nativeEvent }) =>
        setMaxCircleCount(
          Math.max(1, Math.round(Math.min(nativeEvent.layout.width / CIRCLE_SPACING, MAX_CIRCLE_COUNT))),
        )
      }
    >
      {hasHiddenSymptoms && (
        <View style={[circleStyle, styles.onTop, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
          <Text style={styles.count}>{`+${symptoms.length - maxCircleCount + 1}`}</Text>
        </View>
      )}
      {visibleSymptoms.map(({ icon, iconUrl, color, value, parent }, index) =>
        iconUrl ? (
          <Image
            key={`${parent.id} ${value ?? index}`}
            source={resizeImage(iconUrl, { width: 100 })}
            backgroundColor="transparent"
            style={styles.circle}
          />
        ) : (
          <View
            key={`${parent.id} ${value ?? index}`}
            style={[circleStyle, { zIndex: MAX_CIRCLE_COUNT - index, backgroundColor: color }]}
          >
            {icon && <Icon name={fixLegacyIconName(icon)} size={20} color={tokens.ON_COLOR.REGULAR} />}
          </View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The first circle has a negative margin. `marginRight` keeps it inside the row.
  row: { flex: 1, flexDirection: 'row-reverse', justifyContent: 'flex-end', marginRight: 8 },
  circle: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 },
  overlapping: { marginRight: -8, borderWidth: 2 * HAIRLINE },
  onTop: { zIndex: MAX_CIRCLE_COUNT + 1 },
  // In right-to-left direction, "+3" would be shown as "3+", which means "3 or more".
  count: { fontFamily: FONTS.PERSIAN.LIGHT, fontSize: 12, writingDirection: 'ltr' },
});
