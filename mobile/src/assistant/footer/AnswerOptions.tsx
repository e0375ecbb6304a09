import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';

export type AnswerOption = { label: string; value: number; comingSoon?: boolean };

type Props = { options: AnswerOption[]; onSelect: (value: number, index: number) => void };

export function AnswerOptions({ options, onSelect }: Props) {
  const styles = getStyles(useTheme().tokens);
  // Limit the height, so that many options don't cover the question. The list scrolls instead.
  const maxHeight = useWindowDimensions().height * 0.6;
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.FOOTER' });
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={[styles.list, { maxHeight }]}
      contentContainerStyle={styles.content}
    >
      {options.map(({ label, value, comingSoon = false }, index) => (
        <Press
          key={value}
          disableHitSlop
          role="button"
          disabled={comingSoon}
          style={[styles.option, comingSoon && styles.comingSoon]}
          pressedStyle={styles.pressed}
          onPress={() => onSelect(value, index)}
        >
          <Text style={styles.label}>{label}</Text>
          {comingSoon && <Text style={styles.badge}>{t('COMING_SOON')}</Text>}
        </Press>
      ))}
    </ScrollView>
  );
}

const { HORIZONTAL, VERTICAL } = PAGE.PADDING;

const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    // Negative margins cancel the panel's padding. Otherwise scrolled options would be cut off inside the panel.
    list: { flexGrow: 0, marginHorizontal: -HORIZONTAL, marginVertical: -VERTICAL },
    content: { gap: 8, paddingHorizontal: HORIZONTAL, paddingVertical: VERTICAL },
    option: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      minHeight: 48,
      paddingHorizontal: 16,
      paddingVertical: 10,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: PRIMARY.MEDIUM,
      backgroundColor: BACKGROUND.ELEVATED,
    },
    pressed: { backgroundColor: PRIMARY.LIGHT },
    comingSoon: { opacity: 0.5 },
    label: { flexShrink: 1, color: TEXT.DARK, fontSize: 14, textAlign: 'center' },
    badge: { color: TEXT.REGULAR, fontSize: 12 },
  }),
);
