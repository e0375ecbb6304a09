import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { HorizontalScroll } from '../basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '../basics/horizontalScrollProps';
import { Press } from '../basics/Press';
import { PAGE } from '../basics/page';
import { type ChoiceItem, hasItem, toggleItem } from '../choice/choiceItems';
import { Icon, type IconProps } from '../icons/Icon';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

export type Tag = ChoiceItem & { icon?: IconProps['name'] };

type Props<Item extends Tag> = {
  /** Scrolls the row. */
  ref?: Ref<HorizontalScrollHandle>;
  items?: Item[];
  selectedItems?: Item[];
  /** Receives the new selection: a tag that was pressed anew stands at its end. */
  onSelect?: (selection: Item[]) => void;
  variant?: 'filled' | 'outlined';
  /** Whether the chips' texts run from right to left. */
  isRTL?: boolean;
  /** A chip of its own at the right end, which stays in place. */
  rightAction?: { icon?: IconProps['name']; label?: string; onPress?: () => void };
  /** Leaves the page's side padding at both ends of the row. */
  hasHorizontalPadding?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** Chips in a row that scrolls sideways. Its caller keeps the selection. */
export function TagSelector<Item extends Tag>({
  ref,
  items = [],
  selectedItems = [],
  onSelect,
  variant = 'filled',
  isRTL = true,
  rightAction,
  hasHorizontalPadding = false,
  itemStyle,
  style,
}: Props<Item>) {
  const { t } = useLanguage(Namespace.UI);
  const { tokens } = useTheme();
  const looks = looksOf(tokens);
  const look = looks[variant];
  return (
    <View style={[styles.row, style]}>
      {rightAction && (
        <Press
          fadeOnPress
          role="button"
          aria-label={rightAction.label ?? t('SPOKEN.ADD')}
          style={[styles.action, look.action]}
          onPress={() => rightAction.onPress?.()}
        >
          <Icon name={rightAction.icon ?? 'Add'} size={18} color={look.actionInk} />
        </Press>
      )}
      <HorizontalScroll
        ref={ref}
        style={styles.strip}
        contentContainerStyle={[styles.chips, hasHorizontalPadding ? styles.padded : styles.close]}
      >
        {items.map((item) => {
          const selected = hasItem(selectedItems, item);
          const ink = selected ? looks.selectedInk : looks.ink;
          return (
            <Press
              key={String(item.value)}
              fadeOnPress
              role="checkbox"
              aria-checked={selected}
              style={[itemStyle, styles.chip, look.chip, selected && look.selected]}
              onPress={() => onSelect?.(toggleItem(selectedItems, item))}
            >
              {item.icon && <Icon name={item.icon} size={18} color={ink} containerStyle={styles.icon} />}
              <Text numberOfLines={1} style={[styles.label, !isRTL && styles.leftToRight, { color: ink }]}>
                {item.label}
              </Text>
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', gap: 8 },
  action: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 35,
    marginTop: 8,
    marginRight: 8,
    paddingHorizontal: 12,
    borderRadius: 30,
  },
  strip: {
    flex: 1,
    marginBottom: SCROLL_BAR_PADDING ? 8 : 16,
    paddingBottom: SCROLL_BAR_PADDING,
  },
  chips: { gap: 8, marginTop: 8 },
  close: { paddingLeft: 8 },
  padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  chip: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 2,
    borderRadius: 30,
  },
  icon: { marginRight: 8 },
  label: { marginHorizontal: 10, fontSize: 12 },
  leftToRight: { textAlign: 'left', writingDirection: 'ltr' },
});

const looksOf = themed(({ BACKGROUND, BORDER, DEACTIVE, DIVIDER, PRIMARY, TEXT }) => ({
  ink: TEXT.REGULAR,
  selectedInk: BACKGROUND.WHITE,
  filled: {
    actionInk: TEXT.REGULAR,
    ...StyleSheet.create({
      action: { backgroundColor: DEACTIVE.LIGHT },
      chip: { backgroundColor: DIVIDER },
      selected: { backgroundColor: PRIMARY.REGULAR },
    }),
  },
  outlined: {
    actionInk: PRIMARY.REGULAR,
    ...StyleSheet.create({
      action: { backgroundColor: PRIMARY.LIGHT },
      chip: { borderWidth: 1, borderColor: BORDER.LIGHTER, backgroundColor: BACKGROUND.WHITE },
      selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
    }),
  },
}));
