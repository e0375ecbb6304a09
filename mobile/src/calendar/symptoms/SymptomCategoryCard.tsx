import type { DaySymptomRecord, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { SymptomGridItem } from './SymptomGridItem';
import { isChoiceSelected } from './symptomRecord';
import { type SymptomRecordUpdater, toggleSymptom } from './toggleSymptom';

type Props = {
  symptomGroup: SymptomGroup;
  /** The day's selected symptoms in all groups: the saved ones with the user's unsaved changes. */
  unsavedSymptoms?: DaySymptomRecord;
  setUnsavedSymptoms: SymptomRecordUpdater;
  /** Called when the user presses the info icon. */
  onIconPress: () => void;
};

export function SymptomCategoryCard({
  symptomGroup,
  unsavedSymptoms: record = {},
  setUnsavedSymptoms: updateRecord,
  onIconPress: onInfoPress,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { name, color, choices = [] } = symptomGroup;
  return (
    <View style={styles.card}>
      <View style={styles.title}>
        <Text role="heading" style={styles.name}>
          {name}
        </Text>
        <Icon
          name="InfoBlackFilled"
          size={20}
          color={tokens.PRIMARY.REGULAR}
          aria-label={t('ABOUT', { name })}
          onPress={onInfoPress}
        />
      </View>
      <View style={styles.grid}>
        {choices.map((choice) => (
          <SymptomGridItem
            key={choice.value}
            choice={choice}
            isSelected={isChoiceSelected(record, symptomGroup, choice)}
            backgroundColor={color}
            onToggle={() => toggleSymptom(symptomGroup, choice, record, updateRecord)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  title: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD },
  grid: { flexDirection: 'row-reverse', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
});
