import type { AccountProfile } from '@mirvela/data/src/account/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { answers?: AccountProfile['onboardingQuestions'] };

/**
 * Shows the cycle length and the period length that the predictions are based on. The button opens the form to
 * edit them, or the onboarding questions if the user hasn't answered those yet.
 */
export function CycleLengthsCard({ answers = {} }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  const styles = getStyles(useTheme().tokens);
  const { onboardAverageCycleLength, onboardLastPeriodLength, onboardFirstDayLastPeriod } = answers;
  const lengthRows = [
    { title: t('CYCLE_LENGTH'), days: onboardAverageCycleLength },
    { title: t('PERIOD_LENGTH'), days: onboardLastPeriodLength },
  ];
  return (
    <View style={styles.summary}>
      <View style={styles.lengths}>
        {lengthRows.map(({ title, days }) => (
          <Text key={title} style={styles.title}>
            {title}
            <Text style={styles.days}>{t('DAY', { n: days || '-' })}</Text>
          </Text>
        ))}
      </View>
      <Button
        type="outlined"
        rightIcon={{ name: 'Edit', size: 18 }}
        label={t(onboardFirstDayLastPeriod ? 'EDIT' : 'START_HERE')}
        onPress={() =>
          onboardFirstDayLastPeriod
            ? goTo(PAGES.EDIT_CYCLE_INFO.COMPONENT)
            : goTo(PAGES.ONBOARDING.COMPONENT, { isFirst: false })
        }
      />
    </View>
  );
}

const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    // `flexWrap` moves the button below the text if a narrow phone has no space for both.
    summary: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8, padding: 16 },
    lengths: { flexGrow: 1, gap: 8 },
    title: { color: TEXT.REGULAR, lineHeight: 22 },
    days: { color: TEXT.DARK, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
