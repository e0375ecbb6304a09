import { type LoggedSymptom, reconstructSymptoms } from '@mirvela/data/src/cycle/symptoms';
import type { DaySymptomRecord } from '@mirvela/data/src/cycle/types';
import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

export function DaySymptoms({ symptoms }: { symptoms: DaySymptomRecord }) {
  const styles = getStyles(useTheme().tokens);
  const home = useCycleData();
  const loggedSymptoms = reconstructSymptoms(home?.homepage.symptoms ?? [], symptoms);
  return (
    <View style={styles.list}>
      {symptoms.note && (
        <View style={styles.note}>
          <Text>{symptoms.note[0]}</Text>
        </View>
      )}
      {loggedSymptoms.map((symptom, index) => (
        <View key={`${symptom.parent.key} ${symptom.value ?? index}`} style={styles.row}>
          <SymptomPicture {...symptom} />
          <Text style={styles.group}>{symptom.parent.name} </Text>
          <Text style={styles.choice}>{symptom.name}</Text>
        </View>
      ))}
    </View>
  );
}

function SymptomPicture({ icon, iconUrl, color }: LoggedSymptom) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  if (iconUrl) return <Image source={resizeImage(iconUrl, { width: 100 })} style={styles.picture} />;
  return (
    <View style={[styles.picture, { backgroundColor: color }]}>
      {icon ? <Icon name={fixLegacyIconName(icon)} color={tokens.ON_COLOR.REGULAR} /> : null}
    </View>
  );
}

const getStyles = themed(({ DIVIDER, TEXT }) =>
  StyleSheet.create({
    list: { width: '100%', gap: 12 },
    note: { padding: 12, borderRadius: 8, backgroundColor: DIVIDER },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 5 },
    picture: { width: 35, height: 35, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
    group: { color: TEXT.REGULAR },
    choice: { flexShrink: 1, color: TEXT.DARK },
  }),
);
