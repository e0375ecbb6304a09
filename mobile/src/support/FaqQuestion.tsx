/*
 * Renders the two parts of an FAQ entry: the row with its title, and the answer below it. Neither
 * part keeps state, so the caller decides which entry is open. The answer shows the summary with
 * clickable links and, if the entry has more content, a link to the browser screen.
 */
import { BrowserType } from '@mirvela/core';
import type { FaqEntry } from '@mirvela/data/src/support/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { ExpandChevron } from '@mirvela/ui/src/choice/ExpandChevron';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { LinkText } from './LinkText';

export const Question = ({ title, isOpen }: { title: string; isOpen: boolean }) => (
  <>
    <View style={styles.question}>
      <Text style={styles.title}>{title}</Text>
      <ExpandChevron isOpen={isOpen} size={24} />
    </View>
    <Divider style={isOpen && styles.hiddenDivider} />
  </>
);

export function Answer({ id, summary, hasContent }: FaqEntry) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.FAQ' });
  const color = useTheme().tokens.SEMANTIC.INFO.REGULAR;
  // Shared by `href` and `onPress`, so that the link's address and a press lead to the same entry.
  const pageParams = { type: BrowserType.Faq, id };
  return (
    <View style={styles.answer}>
      <LinkText>{summary}</LinkText>
      {hasContent && (
        <Press
          fadeOnPress
          role="link"
          style={styles.moreLink}
          href={getScreenUrl(PAGES.BROWSER.COMPONENT, pageParams)}
          onPress={() => pushTo(PAGES.BROWSER.COMPONENT, pageParams)}
        >
          <Text style={{ color }}>{t('MORE_INFORMATION')}</Text>
          <Icon name="ChevronLeft" size={18} color={color} />
        </Press>
      )}
    </View>
  );
}

/**
 * In a left-to-right layout, `row-reverse` puts the first child at the right: the title before its
 * chevron, and the link text before its icon. `flex: 1` makes a long title wrap instead of pushing
 * the chevron out. `alignSelf` keeps the link only as wide as its content.
 */
const styles = StyleSheet.create({
  question: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, paddingVertical: 16 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 24 },
  // Hide the divider but keep its height. Otherwise the content below would move by one pixel.
  hiddenDivider: { opacity: 0 },
  answer: { gap: 8, paddingBottom: 16 },
  moreLink: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 4,
    paddingVertical: 4,
  },
});
