import { Namespace, useLanguage } from '@mirvela/i18n';
import { useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lowFocusPriorityProps } from '../basics/focusProps';
import { Press } from '../basics/Press';
import { Spinner } from '../basics/Spinner';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { stopPressPropagationProps } from './stopPressPropagationProps';

type Props = {
  /** The quantity. After a press, the displayed count changes before this value does. */
  value?: number;
  /** Receives the change, not the new count. The displayed count has already changed. */
  onChange?: (change: 1 | -1) => void;
  /** Called by the remove button, which needs `removable`. `onChange` isn't called then. */
  onRemove?: () => void;
  /** Turns the minus button into a remove button when the next press would reach `min`. */
  removable?: boolean;
  min?: number;
  /** 0 means no limit. */
  max?: number;
  /** If `false`, only the count is shown, without buttons. */
  canChange?: boolean;
  loading?: boolean;
  disabled?: boolean;
  size?: 'small' | 'large';
  style?: StyleProp<ViewStyle>;
};

/**
 * Plus and minus buttons for a quantity. A press changes the displayed count at once. If `value` is still the same
 * when `loading` ends, the change was rejected and the count returns to `value`.
 */
export function NumberSelector({
  value = 0,
  onChange,
  onRemove,
  removable: hasRemoveButton = false,
  min = 0,
  max = 0,
  canChange = true,
  loading = false,
  disabled = false,
  size = 'small',
  style,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { count, setCount } = useOptimisticCount(value, loading);
  const { iconSize, spinnerSize } = SIZES[size];

  const isRemoveButton = hasRemoveButton && count === min + 1;
  const isAtMin = count <= min;
  const isAtMax = max > 0 && count >= max;

  const createPressHandler = (action: () => void) => (event: GestureResponderEvent) => {
    // The buttons are often inside a pressable card. Without this, a press would also open the page of the card.
    event.preventDefault();
    event.stopPropagation();
    if (!loading) action();
  };
  const changeCount = (change: 1 | -1) => {
    setCount(count + change);
    onChange?.(change);
  };

  if (!canChange)
    return (
      <View style={[styles.row, styles[size], styles.countOnly, style]}>
        <Text style={[styles.count, countStyles[size]]}>{count}</Text>
      </View>
    );
  return (
    <View {...stopPressPropagationProps} style={[styles.row, styles[size], style]}>
      <Press
        role="button"
        aria-label={t('ADD_ONE')}
        aria-busy={loading}
        disabled={disabled || isAtMax}
        style={[styles.button, styles.right]}
        onPress={createPressHandler(() => changeCount(1))}
      >
        <Icon name="Plus" size={iconSize} color={tokens.PRIMARY.REGULAR} disabled={loading || isAtMax} />
      </Press>
      {loading ? (
        <Spinner size={spinnerSize} color={tokens.PRIMARY.REGULAR} />
      ) : (
        <Text aria-live="polite" style={[styles.count, countStyles[size]]}>
          {count}
        </Text>
      )}
      <Press
        {...lowFocusPriorityProps}
        role="button"
        aria-label={t(isRemoveButton ? 'REMOVE' : 'REMOVE_ONE')}
        aria-busy={loading}
        disabled={disabled || isAtMin}
        style={[styles.button, styles.left]}
        onPress={createPressHandler(() => (isRemoveButton ? onRemove?.() : changeCount(-1)))}
      >
        <Icon
          name={isRemoveButton ? 'Delete' : 'Minus'}
          size={iconSize}
          color={tokens.PRIMARY.REGULAR}
          disabled={loading || isAtMin}
        />
      </Press>
    </View>
  );
}

/**
 * Returns the displayed count. A press changes it at once, before the new `value` arrives. When `value` changes or
 * `loading` ends, `value` is displayed again, unless it is 0.
 */
function useOptimisticCount(value: number, loading: boolean) {
  const [count, setCount] = useState(value);
  const [previousProps, setPreviousProps] = useState({ value, loading });
  if (previousProps.value !== value || previousProps.loading !== loading) {
    setPreviousProps({ value, loading });
    const hasFinishedLoading = previousProps.loading && !loading;
    if (value && (hasFinishedLoading || previousProps.value !== value)) setCount(value);
  }
  return { count, setCount };
}

const SIZES = {
  small: { iconSize: 20, spinnerSize: 24 },
  large: { iconSize: 24, spinnerSize: 32 },
};

const countStyles = StyleSheet.create({ small: { fontSize: 12 }, large: { fontSize: 18 } });

const getStyles = themed((tokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      backgroundColor: tokens.PRIMARY.LIGHT,
    },
    small: { height: 32, paddingHorizontal: 2, borderRadius: 32 },
    large: { height: 48, paddingHorizontal: 12, borderRadius: 48 },
    countOnly: { justifyContent: 'center' },
    // The two buttons share all space beside the count. The icon alone would be too small for a finger.
    button: { flexGrow: 1, flexBasis: 0, alignSelf: 'stretch', justifyContent: 'center', borderRadius: 24 },
    left: { alignItems: 'flex-start' },
    right: { alignItems: 'flex-end' },
    count: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
  }),
);
