import { isWeb } from '@mirvela/core';
import { type Ref, useId, useState } from 'react';
import {
  type BlurEvent,
  type FocusEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { stopPressPropagation } from '../choice/stopPressPropagation';
import { Icon, type IconProps } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getBrowserFieldStyle } from './getBrowserFieldStyle';
import { getFieldAccessibilityProps } from './getFieldAccessibilityProps';
import { applyMask } from './mask';

export type InputProps = Omit<TextInputProps, 'style' | 'onFocus'> & {
  /** Reaches the text field. */
  ref?: Ref<TextInput>;
  label?: string;
  required?: boolean;
  errorMessage?: string;
  /** Off: no line for the message is drawn. The border turns red all the same. */
  hasError?: boolean;
  disabled?: boolean;
  /** See `applyMask`. */
  mask?: string;
  /** For fields in a sheet, which take no mask. */
  isInBottomSheet?: boolean;
  leftIcon?: IconProps;
  rightIcon?: IconProps;
  iconStyle?: StyleProp<ViewStyle>;
  /** For the bordered box. */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  inputContainerStyle?: StyleProp<ViewStyle>;
  errorStyle?: StyleProp<TextStyle>;
  /** Without an event when the box was pressed beside the field, which gets no focus by that. */
  onFocus?: (event?: FocusEvent) => void;
};

/** A labelled text field with room for a message under it. */
export function Input({
  label = '',
  required = false,
  errorMessage = '',
  hasError = true,
  disabled = false,
  multiline = false,
  mask,
  isInBottomSheet = false,
  leftIcon,
  rightIcon,
  iconStyle,
  style,
  inputStyle,
  inputContainerStyle,
  errorStyle,
  onFocus,
  onBlur,
  onChangeText,
  editable = true,
  ...field
}: InputProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const id = useId();
  const [focused, setFocused] = useState(false);
  const masks = mask !== undefined && !isInBottomSheet;

  return (
    <View style={[styles.container, inputContainerStyle]}>
      {label ? (
        <Text style={[styles.label, disabled && styles.disabledLabel]}>
          <Text id={`${id}label`}>{label}</Text>
          {required && (
            <Text aria-hidden style={styles.star}>
              *
            </Text>
          )}
        </Text>
      ) : null}
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => onFocus?.()}
        style={[
          styles.box,
          focused && styles.focusedBox,
          disabled && styles.disabledBox,
          errorMessage !== '' && styles.wrongBox,
          style,
        ]}
      >
        <TextInput
          {...stopPressPropagation}
          placeholderTextColor={tokens.TEXT.REGULAR}
          cursorColor={tokens.PRIMARY.REGULAR}
          selectionColor={isWeb ? undefined : tokens.PRIMARY.LIGHT}
          underlineColorAndroid="transparent"
          {...getFieldAccessibilityProps({
            label,
            labelId: `${id}label`,
            message: errorMessage,
            messageId: hasError ? `${id}message` : undefined,
            required,
            disabled,
          })}
          {...field}
          multiline={multiline}
          editable={editable && !disabled}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event: BlurEvent) => {
            setFocused(false);
            onBlur?.(event);
          }}
          onChangeText={(text) => onChangeText?.(masks ? applyMask(text, mask) : text)}
          style={[
            styles.field,
            leftIcon && styles.besideLeft,
            rightIcon && styles.besideRight,
            multiline && styles.multiline,
            disabled && styles.disabledField,
            inputStyle,
          ]}
        />
        {leftIcon && (
          <View style={[styles.icon, styles.leftIcon]}>
            <Icon size={16} {...leftIcon} style={[leftIcon.style, iconStyle]} />
          </View>
        )}
        {rightIcon && (
          <View style={[styles.icon, styles.rightIcon]}>
            <Icon size={16} {...rightIcon} style={[rightIcon.style, iconStyle]} />
          </View>
        )}
      </Pressable>
      {hasError && (
        <Text id={`${id}message`} aria-live="polite" style={[styles.error, errorStyle]}>
          {errorMessage || ' '}
        </Text>
      )}
    </View>
  );
}

Input.displayName = 'Input';

const FIELD_HEIGHT = 40;
const MULTILINE_HEIGHT = 100;

const stylesOf = themed(({ BACKGROUND, DEACTIVE, DIVIDER, PRIMARY, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    container: { flexGrow: 1, alignSelf: 'stretch' },
    label: { marginBottom: 8, color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    disabledLabel: { color: DEACTIVE.REGULAR },
    star: { marginLeft: 4, color: SEMANTIC.ERROR.REGULAR },
    box: { paddingHorizontal: 16, borderWidth: 1, borderRadius: 7, borderColor: DIVIDER },
    focusedBox: { borderColor: PRIMARY.REGULAR },
    disabledBox: { borderColor: DEACTIVE.REGULAR, backgroundColor: BACKGROUND.LIGHT },
    wrongBox: { borderColor: SEMANTIC.ERROR.REGULAR },
    field: {
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      fontSize: 16,
      textAlign: 'right',
      ...(isWeb && { minHeight: FIELD_HEIGHT, ...getBrowserFieldStyle(PRIMARY.REGULAR) }),
    },
    // An icon takes 20 to 36 of the box, which itself leaves 16.
    besideLeft: { paddingLeft: 28 },
    besideRight: { paddingRight: 28 },
    multiline: {
      paddingVertical: 8,
      textAlignVertical: 'top',
      ...(isWeb ? { height: MULTILINE_HEIGHT } : { minHeight: MULTILINE_HEIGHT }),
    },
    disabledField: { color: DEACTIVE.REGULAR, backgroundColor: BACKGROUND.LIGHT },
    icon: { position: 'absolute', top: 0, height: FIELD_HEIGHT, justifyContent: 'center' },
    leftIcon: { left: 20 },
    rightIcon: { right: 20 },
    error: {
      marginTop: 8,
      color: SEMANTIC.ERROR.REGULAR,
      fontFamily: FONTS.PERSIAN.MEDIUM,
    },
  }),
);
