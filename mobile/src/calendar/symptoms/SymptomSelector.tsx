import type { DaySymptomRecord, SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { isChoiceSelected } from './symptomRecord';
import { type SymptomRecordUpdater, toggleSymptom } from './toggleSymptom';

type Props = {
  item: SymptomGroup;
  currentSymptoms: DaySymptomRecord;
  setCurrentSymptoms: SymptomRecordUpdater;
};

/** Shows the choices of a symptom group in one scrollable row. It needs less space than `SymptomCategoryCard`. */
export function SymptomSelector({
  item: symptomGroup,
  currentSymptoms: record,
  setCurrentSymptoms: updateRecord,
}: Props) {
  return (
    <HorizontalScroll role="group" aria-label={symptomGroup.name} contentContainerStyle={styles.row}>
      {symptomGroup.choices
        ?.filter(({ isActive }) => isActive)
        .map((choice) => (
          <ChoiceTile
            key={choice.value}
            choice={choice}
            isSelected={isChoiceSelected(record, symptomGroup, choice)}
            onPress={() => toggleSymptom(symptomGroup, choice, record, updateRecord)}
          />
        ))}
    </HorizontalScroll>
  );
}

type ChoiceTileProps = { choice: SymptomChoice; isSelected: boolean; onPress: () => void };

function ChoiceTile({ choice: { name, icon, iconUrl, color }, isSelected, onPress }: ChoiceTileProps) {
  const { tokens } = useTheme();
  const { BACKGROUND } = tokens;
  const themedStyles = getStyles(tokens);
  return (
    <Press role="checkbox" aria-checked={isSelected} aria-label={name} onPress={onPress} style={styles.tile}>
      <View style={[styles.circle, { backgroundColor: isSelected ? color : BACKGROUND.LIGHT }]}>
        {iconUrl ? (
          <Image
            source={resizeImage(iconUrl, { width: 100 })}
            loadingType={ImageLoadingType.None}
            backgroundColor="transparent"
            style={styles.picture}
          />
        ) : (
          <Icon name={fixLegacyIconName(icon)} size={40} color={isSelected ? BACKGROUND.WHITE : color} />
        )}
        {isSelected && (
          <View style={themedStyles.badge}>
            <Icon name="Done" size={12} color={BACKGROUND.WHITE} />
          </View>
        )}
      </View>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 8 },
  tile: { alignItems: 'center', gap: 4, width: 60 },
  circle: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 40, height: 40, borderRadius: 20 },
  name: { fontSize: 12, textAlign: 'center' },
});

const getStyles = themed(({ BACKGROUND, PRIMARY }) =>
  StyleSheet.create({
    badge: {
      position: 'absolute',
      bottom: 0,
      right: 0,
      padding: 2,
      borderWidth: 1,
      borderRadius: 10,
      borderColor: BACKGROUND.WHITE,
      backgroundColor: PRIMARY.REGULAR,
    },
  }),
);
