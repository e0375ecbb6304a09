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
import { FitText } from './FitText';
import { HAIRLINE } from './hairline';
import { Press } from './Press';
import { Spinner } from './Spinner';

export type ButtonIcon = IconProps;

export type ButtonProps = {
  ref?: Ref<View>;
  type?: 'filled' | 'outlined' | 'text';
  /** "large" unless given when `fullWidth` is set, else "small". */
  size?: 'small' | 'large';
  fullWidth?: boolean;
  /** A text keeps to one line: a long one is written smaller. An element is drawn as it is. */
  label?: ReactNode;
  labelStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  onPress?: PressableProps['onPress'];
  loading?: boolean;
  disabled?: boolean;
  /** Looks disabled and can be pressed all the same. */
  onPressInDisabled?: boolean;
  /** Looks as ever and lets presses through to what lies around it. */
  disabledWithoutStyle?: boolean;
  leftIcon?: ButtonIcon | false | null;
  rightIcon?: ButtonIcon | false | null;
  /** Directly to the right of the label. */
  leftNode?: ReactNode;
  /** Directly to the left of the label. */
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
  onPressInDisabled = false,
  disabledWithoutStyle = false,
  leftIcon,
  rightIcon,
  leftNode,
  rightNode,
  'aria-label': name,
  ...rest
}: ButtonProps) {
  const { tokens } = useTheme();
  const looks = looksOf(tokens);
  const look = looks[type];
  const ink = disabled ? looks.disabledInk : look.ink;
  const text = typeof label === 'string' && label;
  const stopped = disabledWithoutStyle || (disabled && !onPressInDisabled);
  // A busy button keeps the focus, so that the keyboard finds it again.
  const waits = loading && !onPressInDisabled;

  return (
    <Press
      {...rest}
      role={disabledWithoutStyle ? undefined : 'button'}
      // The label goes while it loads, its name stays.
      aria-label={name ?? ((loading && text) || undefined)}
      aria-busy={loading}
      disabled={stopped}
      onPress={waits ? undefined : onPress}
      style={[
        styles.button,
        look.button,
        styles[size],
        (disabled || onPressInDisabled) && look.disabledButton,
        fullWidth && styles.fullWidth,
        style,
      ]}
    >
      {leftIcon ? (
        <Icon
          size={16}
          {...leftIcon}
          color={disabled ? ink : (leftIcon.color ?? ink)}
          style={[styles.leftIcon, leftIcon.style]}
        />
      ) : null}
      {loading ? (
        <Spinner noPadding size={32} color={look.ink} />
      ) : (
        <>
          {rightNode}
          {text ? (
            <FitText style={[styles.label, labelSizes[size], { color: ink }, labelStyle]}>{text}</FitText>
          ) : (
            isValidElement(label) && label
          )}
          {leftNode}
        </>
      )}
      {rightIcon ? (
        <Icon
          size={16}
          {...rightIcon}
          color={disabled ? ink : (rightIcon.color ?? ink)}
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

const looksOf = themed(({ BACKGROUND, DIVIDER, PRIMARY, TEXT }) => ({
  disabledInk: TEXT.LIGHTER,
  filled: {
    ink: BACKGROUND.WHITE,
    ...StyleSheet.create({
      button: { backgroundColor: PRIMARY.REGULAR, borderColor: PRIMARY.REGULAR },
      disabledButton: { backgroundColor: DIVIDER, borderColor: DIVIDER },
    }),
  },
  outlined: {
    ink: PRIMARY.REGULAR,
    ...StyleSheet.create({
      button: { backgroundColor: BACKGROUND.WHITE, borderColor: PRIMARY.REGULAR },
      disabledButton: { backgroundColor: BACKGROUND.WHITE, borderColor: TEXT.LIGHT },
    }),
  },
  text: {
    ink: PRIMARY.REGULAR,
    ...StyleSheet.create({
      button: { borderWidth: 0, paddingHorizontal: 3 },
      disabledButton: {},
    }),
  },
}));
