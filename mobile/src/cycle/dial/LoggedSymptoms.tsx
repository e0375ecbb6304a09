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

const LIMIT = 5;
const ROOM = 26;

/** The symptoms of a day as small rounds, one over the next. Those that find no room are counted. */
export function LoggedSymptoms({ symptoms }: { symptoms: LoggedSymptom[] }) {
  const { tokens } = useTheme();
  const [limit, setLimit] = useState(LIMIT);
  const isCounted = symptoms.length > limit;
  const shown = isCounted ? symptoms.slice(0, limit - 1) : symptoms;
  const round = [styles.round, styles.over, { borderColor: tokens.DIVIDER }];
  return (
    <View
      aria-hidden
      style={styles.row}
      onLayout={({ nativeEvent }) =>
        setLimit(Math.max(1, Math.round(Math.min(nativeEvent.layout.width / ROOM, LIMIT))))
      }
    >
      {isCounted && (
        <View style={[round, styles.top, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
          <Text style={styles.count}>{`+${symptoms.length - limit + 1}`}</Text>
        </View>
      )}
      {shown.map(({ icon, iconUrl, color, value, parent }, index) =>
        iconUrl ? (
          <Image
            key={`${parent.id} ${value ?? index}`}
            source={resizeImage(iconUrl, { width: 100 })}
            backgroundColor="transparent"
            style={styles.round}
          />
        ) : (
          <View
            key={`${parent.id} ${value ?? index}`}
            style={[round, { zIndex: LIMIT - index, backgroundColor: color }]}
          >
            {icon && <Icon name={fixLegacyIconName(icon)} size={20} color={tokens.ON_COLOR.REGULAR} />}
          </View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Its first round reaches beyond it.
  row: { flex: 1, flexDirection: 'row-reverse', justifyContent: 'flex-end', marginRight: 8 },
  round: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 },
  over: { marginRight: -8, borderWidth: 2 * HAIRLINE },
  top: { zIndex: LIMIT + 1 },
  // Else it would read "3+": three or more.
  count: { fontFamily: FONTS.PERSIAN.LIGHT, fontSize: 12, writingDirection: 'ltr' },
});
