/*
 * Loads the frequently asked questions that belong to a question and shows them as an accordion.
 * The route supplies the two ids for the query, whose entries go straight to the accordion. For
 * each entry, `Question` draws the row that is always visible and `Answer` the part that unfolds.
 * When the open entries change, analytics events are logged.
 */
import { useCommunityFaq } from '@mirvela/data/src/community/questions';
import type { CommunityFaqEntry } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';

/** Frequently asked questions about the subject of a community question, answered by the medical team. */
export function CommunityFaq() {
  const { questionId, faqId } = useParams('CommunityFaq');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY_FAQ' });
  const styles = getStyles(useTheme().tokens);
  const faqQuery = useCommunityFaq(true, questionId, faqId);
  const { data: faqEntries } = faqQuery;
  return (
    <Page {...getPageState(faqQuery)} isScrollable header={<Header title={t('HEADER')} />}>
      <Text style={styles.intro}>{t('FAQ_TITLE')}</Text>
      <Accordion
        sections={faqEntries}
        sectionContainerStyle={styles.entry}
        renderHeader={({ subject }, _, isOpen) => <Question subject={subject} isOpen={isOpen} />}
        renderContent={(entry) => <Answer {...entry} />}
        onChangeIndexes={(indexes) => {
          // Logs one event for each index that the accordion passes, and none for an empty list.
          // The `faq` value is an empty string if the entry has no title or if there is no entry
          // at that index.
          for (const index of indexes)
            Analytics.logEvent(AnalyticsEvents.MedicalFAQRead, {
              questionId: String(questionId),
              faq: faqEntries[index]?.title ?? '',
            });
        }}
      />
    </Page>
  );
}

/**
 * The header of an entry. The accordion owns the open state and passes it in, so this component
 * only turns the chevron. For a closed entry the style is `false`, which React Native ignores.
 */
function Question({ subject, isOpen }: { subject: string; isOpen: boolean }) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={styles.question}>
      <Text style={styles.subject}>{subject}</Text>
      <Icon name="ChevronLeft" color={tokens.DOCTOR.LIGHT} style={isOpen && styles.expandedChevron} />
    </View>
  );
}

/**
 * The unfolded part of an entry. `title` is shown next to the avatar as the name of whoever
 * answers, while the question itself is the entry's `subject` in the header. Without a title, the
 * colon is left out too.
 */
function Answer({ title, thumbnail, description }: CommunityFaqEntry) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={styles.answer}>
      <Divider color={tokens.DOCTOR.LIGHT} />
      <View style={styles.expert}>
        <Avatar size={40} alt="" source={thumbnail} />
        {title ? <Text style={styles.name}>{`${title}:`}</Text> : null}
      </View>
      <Text style={styles.description}>{description}</Text>
    </View>
  );
}

/**
 * A rotation of -90 degrees is counterclockwise, so the chevron that points left in a closed entry
 * points down in an open one.
 */
const getStyles = themed(({ DOCTOR, TEXT }) =>
  StyleSheet.create({
    intro: { marginVertical: 24, lineHeight: 24 },
    entry: { marginBottom: 16, padding: 16, borderWidth: 1, borderRadius: 8, borderColor: DOCTOR.LIGHT },
    question: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    subject: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16 },
    expandedChevron: { transform: [{ rotate: '-90deg' }] },
    answer: { gap: 12, paddingTop: 16 },
    expert: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    name: { flex: 1, color: DOCTOR.DARK, fontFamily: FONTS.PERSIAN.BOLD },
    description: { color: TEXT.REGULAR, lineHeight: 24 },
  }),
);
