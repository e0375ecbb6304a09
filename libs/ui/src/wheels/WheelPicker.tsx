import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getWheelFadeStyle } from './getWheelFadeStyle';
import { ScrollView as Wheel } from './ScrollView';
import type { WheelItem, WheelValue } from './wheelItems';

export type WheelPickerProps<Value extends WheelValue> = {
  dataItems?: WheelItem<Value>[];
  /** This row is highlighted. The wheel scrolls to it only on mount. */
  selectedItem?: WheelItem<Value>;
  /** Called when another row is selected. On phones, a spinning wheel also reports each row that it passes. */
  onChange?: (item: WheelItem<Value>, index?: number) => void;
  /** The number of visible rows, not a distance. A low window, such as a phone in landscape, shows 3 at most. */
  padding?: number;
  itemHeight?: number;
  labelSuffix?: string;
  /** The rows fade into this colour at the top and the bottom, so pass the colour behind the wheel. */
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  /** What the wheel selects, for example "year of birth". Screen readers announce it. */
  'aria-label'?: string;
};

/** In windows lower than this, the wheel shows fewer rows. */
const LOW_WINDOW_HEIGHT = 480;

export function WheelPicker<Value extends WheelValue>({
  dataItems = [],
  selectedItem,
  onChange,
  padding: visibleRowCount = 5,
  itemHeight = 58,
  labelSuffix = '',
  backgroundColor,
  style,
  'aria-label': accessibilityLabel,
}: WheelPickerProps<Value>) {
  const { t } = useLanguage(Namespace.UI);
  const { tokens } = useTheme();
  const isLowWindow = useWindowDimensions().height < LOW_WINDOW_HEIGHT;
  const height = (isLowWindow ? Math.min(visibleRowCount, 3) : visibleRowCount) * itemHeight;
  const selectedIndex = dataItems.findIndex(({ value }) => value === selectedItem?.value);
  const getText = ({ label }: WheelItem) => `${label} ${labelSuffix}`;
  const selectedDataItem = dataItems[selectedIndex];

  return (
    <View style={[style, styles.wheel, { height }]}>
      <Wheel
        list={dataItems}
        selectedIndex={selectedIndex}
        itemHeight={itemHeight}
        wrapperHeight={height}
        highlightColor={tokens.PRIMARY.REGULAR}
        highlightBorderWidth={2}
        onValueChange={onChange}
        renderItem={(item, _, isSelected) => <Row text={getText(item)} isSelected={isSelected} />}
        accessibilityProps={{
          role: 'slider',
          'aria-label': accessibilityLabel ?? (labelSuffix || t('SPOKEN.WHEEL')),
          'aria-valuemin': 0,
          'aria-valuemax': Math.max(0, dataItems.length - 1),
          'aria-valuenow': Math.max(0, selectedIndex),
          'aria-valuetext': selectedDataItem && getText(selectedDataItem).trim(),
        }}
      />
      <View style={[styles.fadeOverlay, getWheelFadeStyle(backgroundColor ?? tokens.BACKGROUND.WHITE)]} />
    </View>
  );
}

/** Without `memo`, each new selection would re-render all rows. A wheel of years has a hundred. */
const Row = memo(function Row({ text, isSelected }: { text: string; isSelected: boolean }) {
  const { tokens } = useTheme();
  const { row, selectedRow } = getRowStyles(tokens);
  return <Text style={isSelected ? selectedRow : row}>{text}</Text>;
});

const styles = StyleSheet.create({
  wheel: { alignSelf: 'center', width: '50%' },
  fadeOverlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

const getRowStyles = themed(({ PRIMARY, TEXT }) => {
  const row = { textAlign: 'center' } as const;
  return StyleSheet.create({
    row: { ...row, color: TEXT.DARK, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    selectedRow: { ...row, color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
  });
});
