/*
 * Tells the user that the search found nothing and leads on to the product categories. The
 * message, a description and a pill-shaped link are stacked in the middle, and the link closes the
 * search through `onDismiss` before it navigates.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES } from '@mirvela/navigation';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Shown if no product matches the search. It offers a link to the shop's categories instead. */
export function NoResults({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH.NOT_FOUND' });
  // The colors depend on the theme and are therefore added inline, while the static styles below
  // hold only measures and fonts.
  const { PRIMARY, TEXT } = useTheme().tokens;

  // Dismisses first, so that the search no longer lies over the categories when they open.
  function openCategories() {
    onDismiss();
    goTo(PAGES.PRODUCT_CATEGORIES.COMPONENT);
  }

  // `href` and `openCategories` must name the same page: the first gives the link its address, the
  // second handles the press.
  return (
    <View style={styles.panel}>
      <EmptyState text={t('TITLE')} />
      <Text style={[styles.text, { color: TEXT.REGULAR }]}>{t('DESCRIPTION')}</Text>
      <Press
        role="link"
        fadeOnPress
        href={getScreenUrl(PAGES.PRODUCT_CATEGORIES.COMPONENT)}
        onPress={openCategories}
        style={[styles.button, { borderColor: PRIMARY.MEDIUM }]}
      >
        <Text style={[styles.label, { color: PRIMARY.REGULAR }]}>{t('CATEGORIES_BUTTON')}</Text>
        <Icon name="ChevronLeft" size={20} color={PRIMARY.REGULAR} />
      </Press>
    </View>
  );
}

/**
 * The radius of 18 is half the height of 36, which makes the ends fully round. The row is
 * reversed, so the label is on the right with a padding of 16, and the arrow on the left needs
 * only 8.
 */
const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
  text: { fontSize: 14, lineHeight: 24, textAlign: 'center' },
  button: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 4,
    height: 36,
    borderWidth: 1,
    paddingLeft: 8,
    paddingRight: 16,
    borderRadius: 18,
  },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
});
