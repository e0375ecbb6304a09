import { Namespace, useLanguage } from '@mirvela/i18n';
import { useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { lowFocusPriority } from '../basics/focusProps';
import { Press } from '../basics/Press';
import { Spinner } from '../basics/Spinner';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { stopPressPropagation } from './stopPressPropagation';

type Props = {
  value?: number;
  /** Receives +1 or -1. The count has changed by then. */
  onChange?: (step: 1 | -1) => void;
  /** Called in place of the step down to `min` when `removable`. */
  onRemove?: () => void;
  removable?: boolean;
  min?: number;
  /** 0 is no limit. */
  max?: number;
  /** Off: only the count shows. */
  canChange?: boolean;
  loading?: boolean;
  disabled?: boolean;
  size?: 'small' | 'large';
  style?: StyleProp<ViewStyle>;
};

/** A stepper for a quantity. It shows a step at once and takes it back when `value` didn't follow. */
export function NumberSelector({
  value = 0,
  onChange,
  onRemove,
  removable = false,
  min = 0,
  max = 0,
  canChange = true,
  loading = false,
  disabled = false,
  size = 'small',
  style,
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const count = useCount(value, loading);
  const { icon, spinner } = SIZES[size];

  const removes = removable && count.now === min + 1;
  const atLeast = count.now <= min;
  const atMost = max > 0 && count.now >= max;

  const press = (act: () => void) => (event: GestureResponderEvent) => {
    // The stepper often stands in a card that opens a page.
    event.preventDefault();
    event.stopPropagation();
    if (!loading) act();
  };
  const step = (by: 1 | -1) => {
    count.set(count.now + by);
    onChange?.(by);
  };

  if (!canChange)
    return (
      <View style={[styles.row, styles[size], styles.alone, style]}>
        <Text style={[styles.count, counts[size]]}>{count.now}</Text>
      </View>
    );
  return (
    <View {...stopPressPropagation} style={[styles.row, styles[size], style]}>
      <Press
        role="button"
        aria-label={t('ADD_ONE')}
        aria-busy={loading}
        disabled={disabled || atMost}
        style={[styles.button, styles.right]}
        onPress={press(() => step(1))}
      >
        <Icon name="Plus" size={icon} color={tokens.PRIMARY.REGULAR} disabled={loading || atMost} />
      </Press>
      {loading ? (
        <Spinner size={spinner} color={tokens.PRIMARY.REGULAR} />
      ) : (
        <Text aria-live="polite" style={[styles.count, counts[size]]}>
          {count.now}
        </Text>
      )}
      <Press
        {...lowFocusPriority}
        role="button"
        aria-label={t(removes ? 'REMOVE' : 'REMOVE_ONE')}
        aria-busy={loading}
        disabled={disabled || atLeast}
        style={[styles.button, styles.left]}
        onPress={press(() => (removes ? onRemove?.() : step(-1)))}
      >
        <Icon
          name={removes ? 'Delete' : 'Minus'}
          size={icon}
          color={tokens.PRIMARY.REGULAR}
          disabled={loading || atLeast}
        />
      </Press>
    </View>
  );
}

/** The count runs ahead of `value`, and comes back to it when `value` changes or a wait ends. 0 doesn't count. */
function useCount(value: number, loading: boolean) {
  const [now, set] = useState(value);
  const [last, setLast] = useState({ value, loading });
  if (last.value !== value || last.loading !== loading) {
    setLast({ value, loading });
    const waited = last.loading && !loading;
    if (value && (waited || last.value !== value)) set(value);
  }
  return { now, set };
}

const SIZES = {
  small: { icon: 20, spinner: 24 },
  large: { icon: 24, spinner: 32 },
};

const counts = StyleSheet.create({ small: { fontSize: 12 }, large: { fontSize: 18 } });

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      backgroundColor: tokens.PRIMARY.LIGHT,
    },
    small: { height: 32, paddingHorizontal: 2, borderRadius: 32 },
    large: { height: 48, paddingHorizontal: 12, borderRadius: 48 },
    alone: { justifyContent: 'center' },
    // Each takes half of what the count leaves: a finger needs more than the icon.
    button: { flexGrow: 1, flexBasis: 0, alignSelf: 'stretch', justifyContent: 'center', borderRadius: 24 },
    left: { alignItems: 'flex-start' },
    right: { alignItems: 'flex-end' },
    count: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
  }),
);
