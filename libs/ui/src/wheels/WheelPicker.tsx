import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getFadeStyle } from './getFadeStyle';
import type { WheelItem, WheelValue } from './rows';
import { ScrollView } from './ScrollView';

export type WheelPickerProps<Value extends WheelValue> = {
  dataItems?: WheelItem<Value>[];
  /** The caller's choice: it is highlighted, and the wheel starts there. */
  selectedItem?: WheelItem<Value>;
  /** Receives the row on which the wheel came to rest, when it is another one. On phones also those that it passes. */
  onChange?: (item: WheelItem<Value>, index?: number) => void;
  /** How many rows show at a time: in a low window, as a phone's that is held sideways, 3 at most. */
  padding?: number;
  itemHeight?: number;
  labelSuffix?: string;
  /** What the ends fade into: the colour of what lies behind the wheel. */
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  /** What is chosen here, for screen readers. */
  'aria-label'?: string;
};

const LOW = 480;

/** A wheel of labelled rows that comes to rest on one of them. */
export function WheelPicker<Value extends WheelValue>({
  dataItems = [],
  selectedItem,
  onChange,
  padding = 5,
  itemHeight = 58,
  labelSuffix = '',
  backgroundColor,
  style,
  'aria-label': name,
}: WheelPickerProps<Value>) {
  const { t } = useLanguage(Namespace.UI);
  const { tokens } = useTheme();
  const isLow = useWindowDimensions().height < LOW;
  const height = (isLow ? Math.min(padding, 3) : padding) * itemHeight;
  const selectedIndex = dataItems.findIndex(({ value }) => value === selectedItem?.value);
  const textOf = ({ label }: WheelItem) => `${label} ${labelSuffix}`;
  const selected = dataItems[selectedIndex];

  return (
    <View style={[style, styles.wheel, { height }]}>
      <ScrollView
        list={dataItems}
        selectedIndex={selectedIndex}
        itemHeight={itemHeight}
        wrapperHeight={height}
        highlightColor={tokens.PRIMARY.REGULAR}
        highlightBorderWidth={2}
        onValueChange={onChange}
        renderItem={(item, index) => <Row text={textOf(item)} isSelected={index === selectedIndex} />}
        accessibilityProps={{
          role: 'slider',
          'aria-label': name ?? (labelSuffix || t('SPOKEN.WHEEL')),
          'aria-valuemin': 0,
          'aria-valuemax': Math.max(0, dataItems.length - 1),
          'aria-valuenow': Math.max(0, selectedIndex),
          'aria-valuetext': selected && textOf(selected).trim(),
        }}
      />
      <View style={[styles.fading, getFadeStyle(backgroundColor ?? tokens.BACKGROUND.WHITE)]} />
    </View>
  );
}

/** Re-renders only when its own look changes: a wheel of years has a hundred. */
const Row = memo(function Row({ text, isSelected }: { text: string; isSelected: boolean }) {
  const { tokens } = useTheme();
  const { row, selectedRow } = rowsOf(tokens);
  return <Text style={isSelected ? selectedRow : row}>{text}</Text>;
});

const styles = StyleSheet.create({
  wheel: { alignSelf: 'center', width: '50%' },
  fading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

const rowsOf = themed(({ PRIMARY, TEXT }) => {
  const row = { textAlign: 'center' } as const;
  return StyleSheet.create({
    row: { ...row, color: TEXT.DARK, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    selectedRow: { ...row, color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
  });
});
