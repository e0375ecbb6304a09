import { isIos, isWeb } from '@mirvela/core';
import { isValidElement, memo, type ReactNode, type Ref } from 'react';
import {
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type View,
  type ViewStyle,
} from 'react-native';
import { Icon, type IconProps } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { HAIRLINE } from './hairline';
import { Press } from './Press';
import { ShrinkToFitText } from './ShrinkToFitText';
import { Spinner } from './Spinner';

export type ButtonIcon = IconProps;

export type ButtonProps = {
  ref?: Ref<View>;
  type?: 'filled' | 'outlined' | 'text';
  /** Defaults to "large" with `fullWidth`, otherwise to "small". */
  size?: 'small' | 'large';
  fullWidth?: boolean;
  /** A long string is shrunk to fit on one line. An element is rendered unchanged. */
  label?: ReactNode;
  labelStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  onPress?: PressableProps['onPress'];
  loading?: boolean;
  disabled?: boolean;
  /** A boolean, not a handler. `true` makes the button look disabled, but it still calls `onPress`. */
  onPressInDisabled?: boolean;
  /** Disables the button without changing its look. Presses then go to the element around it. */
  disabledWithoutStyle?: boolean;
  leftIcon?: ButtonIcon | false | null;
  rightIcon?: ButtonIcon | false | null;
  /** Despite its name, this element is rendered to the right of the label. `rightNode` is to the left of it. */
  leftNode?: ReactNode;
  rightNode?: ReactNode;
  testID?: string;
  'aria-label'?: string;
};

export const Button = memo(function Button({
  type = 'filled',
  fullWidth = false,
  size = fullWidth ? 'large' : 'small',
  label = '',
  labelStyle,
  style,
  onPress,
  loading = false,
  disabled = false,
  onPressInDisabled: onlyLooksDisabled = false,
  disabledWithoutStyle = false,
  leftIcon,
  rightIcon,
  leftNode: nodeRightOfLabel,
  rightNode: nodeLeftOfLabel,
  'aria-label': ariaLabel,
  ...pressProps
}: ButtonProps) {
  const { tokens } = useTheme();
  const typeStyles = getTypeStyles(tokens);
  const typeStyle = typeStyles[type];
  const textColor = disabled ? typeStyles.disabledTextColor : typeStyle.textColor;
  const labelText = typeof label === 'string' && label;
  const isDisabled = disabledWithoutStyle || (disabled && !onlyLooksDisabled);
  // While loading, the button ignores presses but isn't disabled: disabling it would lose the keyboard focus.
  const ignoresPresses = loading && !onlyLooksDisabled;

  return (
    <Press
      {...pressProps}
      role={disabledWithoutStyle ? undefined : 'button'}
      // The spinner replaces the label, so screen readers need the label's text here.
      aria-label={ariaLabel ?? ((loading && labelText) || undefined)}
      aria-busy={loading}
      disabled={isDisabled}
      onPress={ignoresPresses ? undefined : onPress}
      style={[
        styles.button,
        typeStyle.button,
        styles[size],
        (disabled || onlyLooksDisabled) && typeStyle.disabledButton,
        fullWidth && styles.fullWidth,
        style,
      ]}
    >
      {leftIcon ? (
        <Icon
          size={16}
          {...leftIcon}
          color={disabled ? textColor : (leftIcon.color ?? textColor)}
          style={[styles.leftIcon, leftIcon.style]}
        />
      ) : null}
      {loading ? (
        <Spinner hasNoMargin size={32} color={typeStyle.textColor} />
      ) : (
        <>
          {nodeLeftOfLabel}
          {labelText ? (
            <ShrinkToFitText style={[styles.label, labelSizes[size], { color: textColor }, labelStyle]}>
              {labelText}
            </ShrinkToFitText>
          ) : (
            isValidElement(label) && label
          )}
          {nodeRightOfLabel}
        </>
      )}
      {rightIcon ? (
        <Icon
          size={16}
          {...rightIcon}
          color={disabled ? textColor : (rightIcon.color ?? textColor)}
          style={[styles.rightIcon, rightIcon.style]}
        />
      ) : null}
    </Press>
  );
});

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    maxWidth: '100%',
    paddingHorizontal: 16,
    borderRadius: 30,
    borderWidth: isWeb ? HAIRLINE : isIos ? undefined : 2 * HAIRLINE,
  },
  small: { height: 34 },
  large: { height: 48 },
  fullWidth: { width: '100%' },
  label: { fontFamily: FONTS.PERSIAN.REGULAR, textAlign: 'center' },
  leftIcon: { marginRight: 5 },
  rightIcon: { marginLeft: 5 },
});

const labelSizes = StyleSheet.create({
  small: { fontSize: 14 },
  large: { fontSize: 16 },
});

const getTypeStyles = themed(({ BACKGROUND, DIVIDER, PRIMARY, TEXT }) => ({
  disabledTextColor: TEXT.LIGHTER,
  filled: {
    textColor: BACKGROUND.WHITE,
    ...StyleSheet.create({
      button: { backgroundColor: PRIMARY.REGULAR, borderColor: PRIMARY.REGULAR },
      disabledButton: { backgroundColor: DIVIDER, borderColor: DIVIDER },
    }),
  },
  outlined: {
    textColor: PRIMARY.REGULAR,
    ...StyleSheet.create({
      button: { backgroundColor: BACKGROUND.WHITE, borderColor: PRIMARY.REGULAR },
      disabledButton: { backgroundColor: BACKGROUND.WHITE, borderColor: TEXT.LIGHT },
    }),
  },
  text: {
    textColor: PRIMARY.REGULAR,
    ...StyleSheet.create({
      button: { borderWidth: 0, paddingHorizontal: 3 },
      disabledButton: {},
    }),
  },
}));
