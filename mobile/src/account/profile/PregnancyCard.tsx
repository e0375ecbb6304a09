/*
 * Shows a bordered card with a title, a text and a button that opens the calendar editor with
 * `isStartPeriod: true`. The card doesn't check for a pregnancy itself: `Profile` reads that from
 * the home data and picks this card or the cycle lengths. It takes no props, so its content
 * depends only on the theme and the language.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * Replaces `CycleLengthsCard` during a pregnancy. The button opens the calendar, where the user can enter a new period.
 */
export function PregnancyCard() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE.PREGNANCY_CARD' });
  const styles = getStyles(tokens);
  return (
    <View style={styles.card}>
      <Icon name="Pregnant" color={tokens.PRIMARY.REGULAR} />
      <View style={styles.content}>
        <Text style={styles.title}>{t('TITLE')}</Text>
        <Text style={styles.text}>{t('TEXT')}</Text>
        <Button
          type="text"
          label={t('ACTION')}
          leftIcon={{ name: 'ChevronLeft' }}
          style={styles.action}
          onPress={() => goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod: true })}
        />
      </View>
    </View>
  );
}

/**
 * There is no top margin because `UserCard`, which sits above, already ends with a padding of 16.
 * `alignSelf` keeps the button as wide as its content instead of stretching it across the column.
 */
const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      gap: 12,
      margin: 16,
      marginTop: 0,
      padding: 16,
      paddingBottom: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: PRIMARY.MEDIUM,
    },
    content: { flex: 1, gap: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, lineHeight: 24 },
    text: { color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
    action: { alignSelf: 'flex-start' },
  }),
);
