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
import { stopPressPropagationProps } from '../choice/stopPressPropagationProps';
import { Icon, type IconProps } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { applyMask } from './applyMask';
import { getFieldAccessibilityProps } from './getFieldAccessibilityProps';
import { getFieldStyleReset } from './getFieldStyleReset';

export type InputProps = Omit<TextInputProps, 'style' | 'onFocus' | 'onChangeText'> & {
  /** Ref to the inner `TextInput`. */
  ref?: Ref<TextInput>;
  label?: string;
  required?: boolean;
  errorMessage?: string;
  /** If false, the line for `errorMessage` isn't rendered. An error then only turns the border red. */
  hasError?: boolean;
  disabled?: boolean;
  /** Format of the text, such as "0000-0000". See `applyMask`. */
  mask?: string;
  /** Set this for a field in a bottom sheet. `mask` is then ignored. */
  isInBottomSheet?: boolean;
  leftIcon?: IconProps;
  rightIcon?: IconProps;
  iconStyle?: StyleProp<ViewStyle>;
  /** Style of the bordered box around the text field. */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Style of the outermost view, which contains the label, the bordered box and the error message. */
  inputContainerStyle?: StyleProp<ViewStyle>;
  errorStyle?: StyleProp<TextStyle>;
  /**
   * Also called, without an event, if the user presses the bordered box but not the text field inside it. This press
   * doesn't focus the field.
   */
  onFocus?: (event?: FocusEvent) => void;
  /**
   * With a `mask`, `unmaskedText` contains only the typed characters, such as "12345" for "1234-5". `obfuscatedText` is
   * for masks with hidden characters. There are no such masks, so it equals `text`.
   */
  onChangeText?: (text: string, unmaskedText?: string, obfuscatedText?: string) => void;
};

/** A text field with a label above it and an error message below it. */
export function Input({
  label = '',
  required = false,
  errorMessage = '',
  hasError: showsErrorLine = true,
  disabled = false,
  multiline = false,
  mask,
  isInBottomSheet = false,
  leftIcon,
  rightIcon,
  iconStyle,
  style: boxStyle,
  inputStyle,
  inputContainerStyle: outerStyle,
  errorStyle,
  onFocus,
  onBlur,
  onChangeText,
  editable = true,
  ...textInputProps
}: InputProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const fieldId = useId();
  const [focused, setFocused] = useState(false);
  const handleChangeText = (text: string) => {
    if (mask === undefined || isInBottomSheet) return onChangeText?.(text);
    const { maskedText, unmaskedText } = applyMask(text, mask);
    onChangeText?.(maskedText, unmaskedText, maskedText);
  };

  return (
    <View style={[styles.container, outerStyle]}>
      {label ? (
        <Text style={[styles.label, disabled && styles.disabledLabel]}>
          <Text id={`${fieldId}label`}>{label}</Text>
          {required && (
            <Text aria-hidden style={styles.requiredMark}>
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
          errorMessage !== '' && styles.invalidBox,
          boxStyle,
        ]}
      >
        <TextInput
          {...stopPressPropagationProps}
          placeholderTextColor={tokens.TEXT.REGULAR}
          cursorColor={tokens.PRIMARY.REGULAR}
          selectionColor={isWeb ? undefined : tokens.PRIMARY.LIGHT}
          underlineColorAndroid="transparent"
          {...getFieldAccessibilityProps({
            label,
            labelId: `${fieldId}label`,
            errorMessage,
            errorMessageId: showsErrorLine ? `${fieldId}message` : undefined,
            required,
            disabled,
          })}
          {...textInputProps}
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
          onChangeText={handleChangeText}
          style={[
            styles.field,
            leftIcon && styles.fieldWithLeftIcon,
            rightIcon && styles.fieldWithRightIcon,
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
      {showsErrorLine && (
        <Text id={`${fieldId}message`} aria-live="polite" style={[styles.error, errorStyle]}>
          {errorMessage || ' '}
        </Text>
      )}
    </View>
  );
}

Input.displayName = 'Input';

const FIELD_HEIGHT = 40;
const MULTILINE_HEIGHT = 100;

const getStyles = themed(({ BACKGROUND, DEACTIVE, DIVIDER, PRIMARY, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    container: { flexGrow: 1, alignSelf: 'stretch' },
    label: { marginBottom: 8, color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    disabledLabel: { color: DEACTIVE.REGULAR },
    requiredMark: { marginLeft: 4, color: SEMANTIC.ERROR.REGULAR },
    box: { paddingHorizontal: 16, borderWidth: 1, borderRadius: 7, borderColor: DIVIDER },
    focusedBox: { borderColor: PRIMARY.REGULAR },
    disabledBox: { borderColor: DEACTIVE.REGULAR, backgroundColor: BACKGROUND.LIGHT },
    invalidBox: { borderColor: SEMANTIC.ERROR.REGULAR },
    field: {
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      fontSize: 16,
      textAlign: 'right',
      ...(isWeb && { minHeight: FIELD_HEIGHT, ...getFieldStyleReset(PRIMARY.REGULAR) }),
    },
    // Leaves 8 px between icon and text: 16 (padding of the box) + 28 - 36 (distance from the edge of the box to the
    // end of the icon).
    fieldWithLeftIcon: { paddingLeft: 28 },
    fieldWithRightIcon: { paddingRight: 28 },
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
