import { useFaqsPerCategory } from '@mirvela/data/src/support/support';
import type { FaqCategory, FaqEntry } from '@mirvela/data/src/support/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Answer, Question } from './FaqQuestion';

const NONE: FaqCategory[] = [];

/** What is asked most, and the way to ask something else. */
export function Faq() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.FAQ' });
  const styles = stylesOf(useTheme().tokens);
  const faqs = useFaqsPerCategory();
  const { data: categories = NONE } = faqs;

  // Another list begins at its first category.
  const [chosen, setChosen] = useState({ of: categories, place: 0 });
  const place = chosen.of === categories ? chosen.place : 0;
  const category = categories[place];
  const chips = categories.map(({ name }, value) => ({ label: name, value }));

  function choose(next: number) {
    const { name, description, faqs } = categories[next] ?? {};
    Analytics.logEvent(AnalyticsEvents.FaqCategoryClick, { name, description, faqs });
    setChosen({ of: categories, place: next });
  }

  return (
    <Page {...getPageState(faqs)} isScrollable header={<Header title={t('TITLE')} />} style={styles.page}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        {t('HEADER')}
      </Text>
      {chips.length > 0 && (
        <TagSelector
          items={chips}
          selectedItems={chips.slice(place, place + 1)}
          // A press on the chosen one names no other.
          onSelect={([, next]) => next && choose(next.value)}
          style={styles.chips}
        />
      )}
      {category && (
        <>
          <Text style={styles.text}>{category.description}</Text>
          <Questions key={`${place} ${category.name}`} questions={category.faqs} />
        </>
      )}
      <View style={styles.support}>
        <Text role="heading" aria-level={2} style={styles.heading}>
          {t('SUPPORT_TITLE')}
        </Text>
        <Text style={styles.text}>{t('SUPPORT_DESCRIPTION')}</Text>
        <Button
          fullWidth
          label={t('SUPPORT')}
          style={styles.button}
          onPress={() => {
            Analytics.logEvent(AnalyticsEvents.FaqSupportClick);
            goTo(PAGES.SUPPORT.COMPONENT);
          }}
        />
      </View>
    </Page>
  );
}

const Questions = ({ questions = [] }: { questions?: FaqEntry[] }) => (
  <Accordion
    sections={questions}
    renderHeader={({ title }, _, isOpen) => <Question title={title} isOpen={isOpen} />}
    renderContent={(question) => <Answer {...question} />}
    onChangeIndexes={([first]) => {
      const question = first === undefined ? undefined : questions[first];
      if (question) Analytics.logEvent(AnalyticsEvents.FaqClick, { ...question });
    }}
  />
);

const stylesOf = themed(({ TEXT }) =>
  StyleSheet.create({
    page: { paddingTop: 16, paddingBottom: 24 },
    heading: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    chips: { marginTop: 8 },
    text: { color: TEXT.REGULAR, lineHeight: 24 },
    support: { gap: 8, marginTop: 32 },
    button: { marginTop: 8 },
  }),
);
