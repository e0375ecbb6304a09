/*
 * Renders tags as checkboxes in a scrolling row, with an optional fixed button beside it. The
 * selection isn't stored here: each press computes a new list from `selectedItems` and hands it to
 * `onSelect`, and the tags change only when the parent passes that list back. Colours come from
 * the theme and are grouped by variant, while sizes and spacing are shared by both variants.
 */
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
  /**
   * Gives access to the scrolling part, not to the outer row that also holds the extra button.
   */
  ref?: Ref<HorizontalScrollHandle>;
  /**
   * The values must differ as strings, because `String(item.value)` is the React key. For example,
   * 1 and '1' would collide.
   */
  items?: Item[];
  selectedItems?: Item[];
  /** Called with the new selection. A newly selected tag is added at the end. */
  onSelect?: (selection: Item[]) => void;
  /**
   * Changes the colours of the tags and of the extra button. Only outlined tags have a border.
   */
  variant?: 'filled' | 'outlined';
  /** Text direction of the labels. The row itself always starts at the right. */
  isRTL?: boolean;
  /** An extra button at the right end, for example to add a tag. It doesn't scroll with the tags. */
  rightAction?: { icon?: IconProps['name']; label?: string; onPress?: () => void };
  /** Adds the page's side padding at both ends of the row. Set this if the row is as wide as the page. */
  hasHorizontalPadding?: boolean;
  /**
   * Applied before the built-in tag styles, which therefore win where both set the same property.
   * A margin takes effect, but `paddingVertical` stays 8. In contrast, `style` comes after the
   * row's own styles and can override them.
   */
  itemStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** A horizontally scrolling row of tags. Controlled: the parent stores the selection. */
export function TagSelector<Item extends Tag>({
  ref,
  items = [],
  selectedItems = [],
  onSelect,
  variant = 'filled',
  isRTL: hasRtlLabels = true,
  rightAction,
  hasHorizontalPadding = false,
  itemStyle,
  style,
}: Props<Item>) {
  const { t } = useLanguage(Namespace.UI);
  const { tokens } = useTheme();
  const tagStyles = getTagStyles(tokens);
  // Holds the button and tag styles of one variant. The text colours are read from `tagStyles`
  // directly, because both variants use the same ones.
  const variantStyles = tagStyles[variant];
  return (
    <View style={[styles.row, style]}>
      {rightAction && (
        <Press
          fadeOnPress
          role="button"
          aria-label={rightAction.label ?? t('SPOKEN.ADD')}
          style={[styles.action, variantStyles.action]}
          onPress={() => rightAction.onPress?.()}
        >
          <Icon name={rightAction.icon ?? 'Add'} size={18} color={variantStyles.actionIconColor} />
        </Press>
      )}
      <HorizontalScroll
        ref={ref}
        style={styles.scroll}
        contentContainerStyle={[styles.tags, hasHorizontalPadding ? styles.padded : styles.unpadded]}
      >
        {items.map((item) => {
          const selected = hasItem(selectedItems, item);
          // Used for both the icon and the label, so that they stay readable together when the
          // background changes with the selection.
          const textColor = selected ? tagStyles.selectedTextColor : tagStyles.textColor;
          return (
            <Press
              key={String(item.value)}
              fadeOnPress
              role="checkbox"
              aria-checked={selected}
              style={[itemStyle, styles.tag, variantStyles.tag, selected && variantStyles.selected]}
              onPress={() => onSelect?.(toggleItem(selectedItems, item))}
            >
              {item.icon && (
                <Icon name={item.icon} size={18} color={textColor} containerStyle={styles.icon} />
              )}
              <Text
                numberOfLines={1}
                style={[styles.label, !hasRtlLabels && styles.leftToRight, { color: textColor }]}
              >
                {item.label}
              </Text>
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

/**
 * The button's top margin of 8 equals that of `tags`, which keeps the two level although they have
 * different parents. Below the tags, `scroll` leaves a margin of 16 if there is no scroll bar
 * padding. Otherwise it leaves 8 plus that padding.
 */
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
  scroll: {
    flex: 1,
    marginBottom: SCROLL_BAR_PADDING ? 8 : 16,
    paddingBottom: SCROLL_BAR_PADDING,
  },
  tags: { gap: 8, marginTop: 8 },
  unpadded: { paddingLeft: 8 },
  padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  tag: {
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

/**
 * The colours for text and icons are plain values next to the style sheets, because `Icon` takes
 * its colour as a prop. `selected` is applied after `tag` and only overrides colours. An outlined
 * tag thus keeps its border width of 1 when selected, so its size doesn't change.
 */
const getTagStyles = themed(({ BACKGROUND, BORDER, DEACTIVE, DIVIDER, PRIMARY, TEXT }) => ({
  textColor: TEXT.REGULAR,
  selectedTextColor: BACKGROUND.WHITE,
  filled: {
    actionIconColor: TEXT.REGULAR,
    ...StyleSheet.create({
      action: { backgroundColor: DEACTIVE.LIGHT },
      tag: { backgroundColor: DIVIDER },
      selected: { backgroundColor: PRIMARY.REGULAR },
    }),
  },
  outlined: {
    actionIconColor: PRIMARY.REGULAR,
    ...StyleSheet.create({
      action: { backgroundColor: PRIMARY.LIGHT },
      tag: { borderWidth: 1, borderColor: BORDER.LIGHTER, backgroundColor: BACKGROUND.WHITE },
      selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
    }),
  },
}));
