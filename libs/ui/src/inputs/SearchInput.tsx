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
import { getBrowserFieldStyle } from './getBrowserFieldStyle';
import { getPressStartProps } from './getPressStartProps';

/** When the cancel button shows. */
export const CancelMode = { Never: 'never', OnTyping: 'onTyping', Always: 'always' } as const;
export type CancelMode = (typeof CancelMode)[keyof typeof CancelMode];

export type SearchInputHandle = {
  setValue: (text: string) => void;
  getValue: () => string;
  /** Sets the text and searches for it at once. */
  onImmediateValueChange: (text: string) => void;
  focus: () => void;
};

type Props = Omit<
  TextInputProps,
  'style' | 'value' | 'defaultValue' | 'onPress' | 'onChangeText' | 'onSubmitEditing'
> & {
  ref?: Ref<SearchInputHandle>;
  size?: 'large' | 'small';
  /** Receives the text once it rests, and "" when first shown. The field must stay mounted through the answers. */
  onSearch?: (text: string) => void;
  onChangeText?: (text: string) => void;
  setIsSearching?: (isSearching: boolean) => void;
  onSubmit?: TextInputProps['onSubmitEditing'];
  onCancel?: () => void;
  cancelMode?: CancelMode;
  showClearIcon?: boolean;
  /** Makes the whole a button that opens a search elsewhere. */
  onPressContainer?: () => void;
  /** A press begins on the field. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

const REST = 700;

/** A search field that keeps its own text. It shows the digits that she typed, and tells of Latin ones. */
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
  const styles = stylesOf(tokens);
  const { icon, gap, minHeight } = SIZES[size];
  const field = useRef<TextInput>(null);
  const latest = useRef('');
  const [text, setText] = useState('');
  const [settled, setSettled] = useState('');

  const change = (next: string) => {
    latest.current = digitsToEn(next);
    onChangeText?.(latest.current);
    setText(next);
  };
  const search = (found: string) => {
    onSearch?.(found);
    setIsSearching?.(false);
  };
  const clear = () => {
    change('');
    setIsSearching?.(false);
    Keyboard.dismiss();
  };

  useEffect(() => {
    const resting = setTimeout(() => setSettled(digitsToEn(text)), REST);
    return () => clearTimeout(resting);
  }, [text]);
  const searchSettled = useEffectEvent(search);
  useEffect(() => searchSettled(settled), [settled]);

  useImperativeHandle(ref, () => ({
    setValue: change,
    getValue: () => latest.current,
    onImmediateValueChange(next) {
      change(next);
      search(next);
    },
    focus: () => field.current?.focus(),
  }));

  const isButton = onPressContainer !== undefined;
  const content = (
    <>
      <View style={[styles.box, { minHeight }, style, styles.ground, isButton && styles.untouchable]}>
        <Icon name="Search" size={icon} color={tokens.DEACTIVE.REGULAR} />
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
          ref={field}
          value={text}
          onChangeText={change}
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
            onPress={clear}
          />
        )}
      </View>
      {(cancelMode === CancelMode.Always || (cancelMode === CancelMode.OnTyping && text !== '')) && (
        <Button
          type="text"
          label={t('SEARCH_INPUT.CANCEL')}
          style={styles.cancel}
          onPress={() => {
            clear();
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
  large: { minHeight: 45, icon: 26, gap: 12 },
  small: { minHeight: 40, icon: 20, gap: 8 },
};

const stylesOf = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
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
    ground: { backgroundColor: BACKGROUND.LIGHTER },
    untouchable: { pointerEvents: 'none' },
    field: {
      flex: 1,
      padding: 0,
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      // Phones zoom in on a field with smaller letters.
      fontSize: 16,
      textAlign: 'right',
      // Also for what begins with a Latin word.
      writingDirection: 'rtl',
      textAlignVertical: 'center',
      ...(isWeb && { minWidth: 0, textOverflow: 'ellipsis', ...getBrowserFieldStyle(PRIMARY.REGULAR) }),
    },
    cancel: { marginHorizontal: 10 },
  }),
);
