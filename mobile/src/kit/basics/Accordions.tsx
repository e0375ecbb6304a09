/*
 * Shows the same questions in two accordions, one with `expandMultiple` and one without. Each
 * accordion records the index lists it reports and prints them as JSON below itself, so a test can
 * read the whole sequence of changes. Headers follow the open state passed in by the accordion,
 * while each answer controls its own extra height.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Section } from './Section';

const QUESTIONS = [
  { title: 'سیکل قاعدگی چند روز است؟', answer: 'بیشتر سیکل‌ها ۲۱ تا ۳۵ روز طول می‌کشند.' },
  { title: 'تخمک‌گذاری چه زمانی است؟', answer: 'معمولاً حدود ۱۴ روز پیش از شروع پریود بعدی.' },
  { title: 'لکه‌بینی طبیعی است؟', answer: 'گاهی بله. اگر تکرار شد، با پزشک صحبت کنید.' },
];

/**
 * Derived from the data, so a field added to `QUESTIONS` is available in `Header` and `Answer`
 * without a second declaration.
 */
type Question = (typeof QUESTIONS)[number];

export function Accordions() {
  return (
    <>
      <Questions title="Accordion" />
      <Questions title="Accordion expandMultiple" expandMultiple />
    </>
  );
}

function Questions({ title, expandMultiple }: { title: string; expandMultiple?: boolean }) {
  // One entry per call of `onChangeIndexes`, oldest first. If the accordion reported `[0]` and
  // then `[2]`, the text would read `[[0],[2]]`. Each `Questions` has its own list, so the two
  // accordions do not mix.
  const [changes, setChanges] = useState<number[][]>([]);
  return (
    <Section title={title}>
      <Accordion
        sections={QUESTIONS}
        expandMultiple={expandMultiple}
        onChangeIndexes={(indexes) => setChanges([...changes, indexes])}
        renderHeader={(question, _, isOpen) => <Header question={question} isOpen={isOpen} />}
        renderContent={(question) => <Answer question={question} />}
      />
      <Text testID="changes" style={styles.changes}>
        {JSON.stringify(changes)}
      </Text>
    </Section>
  );
}

/**
 * Keeps no state: `isOpen` comes from the accordion, so the icon cannot disagree with what the
 * accordion passes.
 */
function Header({ question, isOpen }: { question: Question; isOpen: boolean }) {
  return (
    <View>
      <View style={styles.header}>
        <Text style={styles.title}>{question.title}</Text>
        <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} />
      </View>
      <Divider />
    </View>
  );
}

/** The button makes the open section higher, so that tests can check that the accordion adapts its height. */
function Answer({ question }: { question: Question }) {
  // The extra view is 120 high and brings one more gap of 8, so the answer grows by 128. A second
  // press shrinks it again.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <View style={styles.answer}>
      <Text>{question.answer}</Text>
      {isExpanded && <View style={styles.picture} />}
      <Button type="text" label="بیشتر" onPress={() => setIsExpanded(!isExpanded)} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row-reverse', justifyContent: 'space-between', paddingVertical: 12 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD },
  answer: { gap: 8, paddingVertical: 12 },
  picture: { height: 120 },
  changes: { fontSize: 12, textAlign: 'left', writingDirection: 'ltr' },
});
