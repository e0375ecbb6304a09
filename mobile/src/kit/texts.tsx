import { Date, DateFormat, WeekDays } from '@mirvela/date';
import i18n, { Namespace, Trans, useLanguage } from '@mirvela/i18n';
import { fa } from '@mirvela/i18n/src/fa';
import * as features from '@mirvela/i18n/src/fa/app/features';
import { flattenTranslations, type Translations } from '@mirvela/i18n/src/fa/flattenTranslations';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

/** Sample values for the placeholders in the translations. A placeholder that isn't in this list gets the number 3. */
const SAMPLE_VALUES: Record<string, string> = {
  amount: '50,000',
  category: 'پوست',
  code: '12345',
  council: 'نظام پزشکی',
  data: 'تاریخ تولد',
  date: '12 دی',
  doctor: 'دکتر مریم احمدی',
  end: '12',
  expirationText: 'تا 3 ساعت دیگر',
  facet: 'مراقبت پوست',
  filename: 'azmayesh.pdf',
  firstName: 'مریم',
  inputName: 'شماره تلفن',
  inputType: '09121234567',
  lastName: 'احمدی',
  name: 'کیف پول',
  orderNumber: '12345',
  partnerName: 'علی',
  phone: '09121234567',
  phoneNumber: '09121234567',
  postalCode: '1234567890',
  reminderName: 'آهن',
  start: '10',
  term: 'کرم',
  time: 'پریود',
  title: 'متخصص زنان',
  total: '8',
  year: '1404',
};

type TranslationRow = { namespace: string; path: string; text: string };
const getRows = (namespace: string, translations: Translations = {}): TranslationRow[] =>
  flattenTranslations(translations).map((row) => ({ namespace, ...row }));

const { [Namespace.Mobile]: _mobile, [Namespace.SharedComponents]: _shared, ...otherNamespaces } = fa;
const sections: Record<string, TranslationRow[]> = {};
for (const [name, feature] of Object.entries<{
  appTranslations?: Translations;
  sharedTranslations?: Translations;
}>(features))
  sections[name] = [
    ...getRows(Namespace.Mobile, feature.appTranslations),
    ...getRows(Namespace.SharedComponents, feature.sharedTranslations),
  ];
for (const [namespace, translations] of Object.entries<Translations>(otherNamespaces))
  sections[namespace] = getRows(namespace, translations);

const getSampleValues = (text: string) =>
  Object.fromEntries([...text.matchAll(/{{(\w+)}}/g)].map(([, name]) => [name, SAMPLE_VALUES[name] ?? '3']));

const HOUR_MINUTES = 60;
const MINUTES_AGO = {
  'a moment': 0,
  'an hour': HOUR_MINUTES,
  'two days': 48 * HOUR_MINUTES,
  'two weeks': 14 * 24 * HOUR_MINUTES,
};

function Entry({ name, children }: { name: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.entry, { borderColor: tokens.BORDER.LIGHTER }]}>
      <Text style={[styles.name, { color: tokens.TEXT.REGULAR }]}>{name}</Text>
      <Text testID="text" style={styles.text}>
        {children}
      </Text>
    </View>
  );
}

function Heading({ title }: { title: string }) {
  return (
    <Text role="heading" aria-level={2} style={styles.heading}>
      {title}
    </Text>
  );
}

function TranslatedText({ namespace, path, text }: TranslationRow) {
  const boldText = <Text style={{ fontFamily: FONTS.PERSIAN.BOLD }} />;
  const translationKey = { i18nKey: path, ns: namespace } as object;
  return text.includes('</') ? (
    <Trans
      {...translationKey}
      i18n={i18n}
      values={getSampleValues(text)}
      components={{ bold: boldText, nameLink: boldText }}
    />
  ) : (
    i18n.t(path as 'LANGUAGE', { ns: namespace as 'translation', joinArrays: '\n', ...getSampleValues(text) })
  );
}

function Page() {
  const { i18n: translations } = useLanguage(Namespace.Mobile);
  const { tokens } = useTheme();
  const now = Date();
  return (
    <ScrollView style={{ backgroundColor: tokens.BACKGROUND.CANVAS }} contentContainerStyle={styles.page}>
      <Heading title="today" />
      <Entry name="language">{translations.resolvedLanguage}</Entry>
      {Object.entries(DateFormat).map(([name, pattern]) => (
        <Entry key={name} name={`${name}: ${pattern}`}>
          {now.toFormat(pattern)}
        </Entry>
      ))}
      <Entry name="WeekDays">{WeekDays.map(({ label }) => label).join('، ')}</Entry>
      {Object.entries(MINUTES_AGO).map(([name, minutes]) => (
        <Entry key={name} name={`${name} ago`}>
          {now.subtract(minutes, 'minute').getTimeAgo()}
        </Entry>
      ))}
      {Object.entries(sections).map(([name, rows]) => (
        <View key={name}>
          <Heading title={name} />
          {rows.map((row) => (
            <Entry key={`${row.namespace}.${row.path}`} name={row.path}>
              <TranslatedText {...row} />
            </Entry>
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

/** Lists all translations with sample values, and today's date in all formats, so that a person can proofread them. */
export default function TextsDemo() {
  return (
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 },
  heading: {
    paddingTop: 32,
    paddingBottom: 8,
    fontSize: 22,
    fontFamily: FONTS.PERSIAN.BOLD,
    textAlign: 'left',
  },
  entry: { paddingVertical: 10, borderBottomWidth: 1, gap: 4 },
  name: { fontSize: 11, textAlign: 'left', writingDirection: 'ltr' },
  text: { fontSize: 16, lineHeight: 26 },
});
