import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  title: string;
  value: number | string;
  /** Without this function, the value can't be edited. */
  onPress?: () => void;
};

export function EditInfoRow({ title, value, onPress }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.PROFILE.EDIT_INFO_ROW' });
  const styles = getStyles(tokens);
  return (
    <Press
      role={onPress ? 'button' : undefined}
      disabled={!onPress}
      onPress={onPress}
      style={styles.row}
      pressedStyle={styles.pressed}
    >
      <Text style={styles.title}>
        {`${title}: `}
        <Text style={styles.value}>{value}</Text>
      </Text>
      {onPress && (
        <View style={styles.edit}>
          <Text style={styles.editLabel}>{t('EDIT')}</Text>
          <Icon name="ChevronLeft" size={20} color={tokens.PRIMARY.REGULAR} />
        </View>
      )}
    </Press>
  );
}

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 56,
      borderRadius: 4,
      outlineOffset: -2,
    },
    pressed: { backgroundColor: PRIMARY.LIGHT },
    title: { flex: 1, color: TEXT.REGULAR },
    value: { color: TEXT.DARK, fontFamily: FONTS.PERSIAN.MEDIUM },
    edit: { flexDirection: 'row-reverse', alignItems: 'center' },
    editLabel: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
