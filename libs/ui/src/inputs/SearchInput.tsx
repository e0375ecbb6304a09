import { digitsToEn, isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Button } from '../basics/Button';
import { Press } from '../basics/Press';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getFieldStyleReset } from './getFieldStyleReset';
import { getPressStartProps } from './getPressStartProps';

/** When to show the cancel button. `OnTyping` shows it while the field contains text. */
export const CancelMode = { Never: 'never', OnTyping: 'onTyping', Always: 'always' } as const;
export type CancelMode = (typeof CancelMode)[keyof typeof CancelMode];

export type SearchInputHandle = {
  setValue: (text: string) => void;
  getValue: () => string;
  /** A method, not a callback: sets the text and calls `onSearch` without waiting for a pause in typing. */
  onImmediateValueChange: (text: string) => void;
  focus: () => void;
};

type Props = Omit<
  TextInputProps,
  'style' | 'value' | 'defaultValue' | 'onPress' | 'onChangeText' | 'onSubmitEditing'
> & {
  ref?: Ref<SearchInputHandle>;
  size?: 'large' | 'small';
  /**
   * Called on mount with "", and after each pause in typing. Keep this component mounted while results load, because
   * mounting it again clears the text.
   */
  onSearch?: (text: string) => void;
  onChangeText?: (text: string) => void;
  /** Called with `true` when the field is focused, and with `false` after a search or when the text is cleared. */
  setIsSearching?: (isSearching: boolean) => void;
  onSubmit?: TextInputProps['onSubmitEditing'];
  onCancel?: () => void;
  cancelMode?: CancelMode;
  showClearIcon?: boolean;
  /** Turns the whole component into a button, for example to open a search screen. Users can't type into it. */
  onPressContainer?: () => void;
  /** Called when a press on the text field starts, before the field is focused. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** Pause in typing after which `onSearch` is called. */
const SEARCH_DELAY_MS = 700;

/**
 * A search field that manages its own text. It shows digits as typed, but converts Persian digits to Latin ones for
 * its callbacks, because servers expect Latin digits.
 */
export function SearchInput({
  ref,
  placeholder,
  size = 'large',
  onSearch,
  onChangeText,
  setIsSearching,
  onSubmit,
  onCancel,
  cancelMode = CancelMode.OnTyping,
  showClearIcon = true,
  onPressContainer,
  onPress,
  onFocus,
  style,
  containerStyle,
  inputStyle,
  ...props
}: Props) {
  const { t } = useLanguage(Namespace.UI);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { iconSize, gap, minHeight } = SIZES[size];
  const inputRef = useRef<TextInput>(null);
  const latestTextRef = useRef('');
  const [text, setText] = useState('');
  const [debouncedText, setDebouncedText] = useState('');

  const changeText = (newText: string) => {
    latestTextRef.current = digitsToEn(newText);
    onChangeText?.(latestTextRef.current);
    setText(newText);
  };
  const runSearch = (searchText: string) => {
    onSearch?.(searchText);
    setIsSearching?.(false);
  };
  const clearText = () => {
    changeText('');
    setIsSearching?.(false);
    Keyboard.dismiss();
  };

  useEffect(() => {
    const timeout = setTimeout(() => setDebouncedText(digitsToEn(text)), SEARCH_DELAY_MS);
    return () => clearTimeout(timeout);
  }, [text]);
  const searchDebouncedText = useEffectEvent(runSearch);
  useEffect(() => searchDebouncedText(debouncedText), [debouncedText]);

  useImperativeHandle(ref, () => ({
    setValue: changeText,
    getValue: () => latestTextRef.current,
    onImmediateValueChange(newText) {
      changeText(newText);
      runSearch(latestTextRef.current);
    },
    focus: () => inputRef.current?.focus(),
  }));

  const isButton = onPressContainer !== undefined;
  const content = (
    <>
      <View style={[styles.box, { minHeight }, style, styles.background, isButton && styles.nonInteractive]}>
        <Icon name="Search" size={iconSize} color={tokens.DEACTIVE.REGULAR} />
        <TextInput
          placeholder={placeholder}
          placeholderTextColor={tokens.TEXT.REGULAR}
          cursorColor={tokens.PRIMARY.REGULAR}
          underlineColorAndroid="transparent"
          role="searchbox"
          aria-label={placeholder}
          autoComplete="off"
          returnKeyType="search"
          {...props}
          {...getPressStartProps(onPress)}
          {...(isButton && { editable: false, disabled: true })}
          ref={inputRef}
          value={text}
          onChangeText={changeText}
          onSubmitEditing={onSubmit}
          onFocus={(event) => {
            onFocus?.(event);
            setIsSearching?.(true);
          }}
          style={[styles.field, { marginRight: gap }, inputStyle]}
        />
        {showClearIcon && text !== '' && (
          <Icon
            name="Cancel"
            size={18}
            color={tokens.DEACTIVE.REGULAR}
            aria-label={t('SPOKEN.CLEAR')}
            onPress={clearText}
          />
        )}
      </View>
      {(cancelMode === CancelMode.Always || (cancelMode === CancelMode.OnTyping && text !== '')) && (
        <Button
          type="text"
          label={t('SEARCH_INPUT.CANCEL')}
          style={styles.cancel}
          onPress={() => {
            clearText();
            onCancel?.();
          }}
        />
      )}
    </>
  );

  return isButton ? (
    <Press
      role="button"
      aria-label={text || placeholder}
      style={[styles.row, containerStyle]}
      onPress={() => onPressContainer()}
    >
      {content}
    </Press>
  ) : (
    <View style={[styles.row, containerStyle]}>{content}</View>
  );
}

const SIZES = {
  large: { minHeight: 45, iconSize: 26, gap: 12 },
  small: { minHeight: 40, iconSize: 20, gap: 8 },
};

const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center' },
    box: {
      flex: 1,
      flexDirection: 'row-reverse',
      alignItems: 'center',
      paddingHorizontal: 12,
      paddingVertical: 4,
      borderRadius: 10,
    },
    background: { backgroundColor: BACKGROUND.LIGHTER },
    nonInteractive: { pointerEvents: 'none' },
    field: {
      flex: 1,
      padding: 0,
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      // Mobile browsers zoom in on a focused field if its font size is below 16.
      fontSize: 16,
      textAlign: 'right',
      // Without this, text that starts with a Latin word runs from left to right.
      writingDirection: 'rtl',
      textAlignVertical: 'center',
      ...(isWeb && { minWidth: 0, textOverflow: 'ellipsis', ...getFieldStyleReset(PRIMARY.REGULAR) }),
    },
    cancel: { marginHorizontal: 10 },
  }),
);
