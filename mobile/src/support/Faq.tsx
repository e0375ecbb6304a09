/*
 * Shows the questions of one FAQ category at a time, with a button to the support screen below
 * them. The loaded list supplies the category tags, and pressing a tag changes the selected index,
 * which in turn picks the description and the questions. Choosing a category, opening a question
 * and pressing the support button are each logged.
 */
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

/**
 * One shared array, because the stored list is compared by identity. A new `[]` in each render
 * would never equal the stored one while there is no data.
 */
const NO_CATEGORIES: FaqCategory[] = [];

export function Faq() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.FAQ' });
  const styles = getStyles(useTheme().tokens);
  const faqsQuery = useFaqsPerCategory();
  const { data: categories = NO_CATEGORIES } = faqsQuery;

  // Store the list together with the selected index. When a new list has loaded, its first category is selected.
  const [selection, setSelection] = useState({ categories, index: 0 });
  // Worked out during the render, so no effect has to reset the index. If index 3 was stored with
  // the previous list, a new list gives 0 at once, and the stored index no longer counts.
  const selectedIndex = selection.categories === categories ? selection.index : 0;
  // Undefined for an empty list. The description and the questions are then left out, but the
  // support button stays.
  const category = categories[selectedIndex];
  const categoryTags = categories.map(({ name }, index) => ({ label: name, value: index }));

  function selectCategory(newIndex: number) {
    // The fallback `{}` keeps the destructuring from throwing if there is no category at this
    // index.
    const { name, description, faqs } = categories[newIndex] ?? {};
    Analytics.logEvent(AnalyticsEvents.FaqCategoryClick, { name, description, faqs });
    // Store the list of this render with the index. With any other list, the comparison above
    // would fail and the first category would stay selected.
    setSelection({ categories, index: newIndex });
  }

  return (
    <Page
      {...getPageState(faqsQuery)}
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
    >
      <Text role="heading" aria-level={2} style={styles.heading}>
        {t('HEADER')}
      </Text>
      {categoryTags.length > 0 && (
        <TagSelector
          items={categoryTags}
          selectedItems={categoryTags.slice(selectedIndex, selectedIndex + 1)}
          // `TagSelector` adds the pressed tag after the selected one. A press on the selected tag would remove it, so
          // ignore that press.
          onSelect={([, pressedTag]) => pressedTag && selectCategory(pressedTag.value)}
          style={styles.categoryTags}
        />
      )}
      {category && (
        <>
          <Text style={styles.text}>{category.description}</Text>
          <Questions key={`${selectedIndex} ${category.name}`} questions={category.faqs} />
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

/**
 * `Faq` gives this component a key made of the index and the category name. Another category
 * therefore mounts a new accordion, which can't keep an open section of the previous one.
 */
const Questions = ({ questions = [] }: { questions?: FaqEntry[] }) => (
  <Accordion
    sections={questions}
    renderHeader={({ title }, _, isOpen) => <Question title={title} isOpen={isOpen} />}
    renderContent={(question) => <Answer {...question} />}
    onChangeIndexes={([openedIndex]) => {
      // Only the first opened index is read. An empty list of indexes gives `undefined`, and then
      // nothing is logged.
      const question = openedIndex === undefined ? undefined : questions[openedIndex];
      if (question) Analytics.logEvent(AnalyticsEvents.FaqClick, { ...question });
    }}
  />
);

const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    page: { paddingTop: 16, paddingBottom: 24 },
    heading: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    categoryTags: { marginTop: 8 },
    text: { color: TEXT.REGULAR, lineHeight: 24 },
    support: { gap: 8, marginTop: 32 },
    button: { marginTop: 8 },
  }),
);
