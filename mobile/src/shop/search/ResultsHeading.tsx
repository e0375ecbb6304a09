import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import { getLinkProps } from '@mirvela/ui/src/basics/getLinkProps';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** The category that the search is limited to, for example "category:Soap". Empty if the search isn't limited. */
  facetFilter: string;
  /** The id of the same category. It is taken from the first result, so it is missing if there are no results. */
  categoryId?: string;
};

/** The heading of the search results. If the search is limited to a category, the heading contains a link to it. */
export function ResultsHeading({ facetFilter: categoryFilter, categoryId }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { PRIMARY } = useTheme().tokens;
  const [, categoryName] = categoryFilter.split(':');
  const categoryParams = { type: 'category' as const, id: categoryId ?? '' };
  const linkProps = categoryId && {
    role: 'link' as const,
    style: { color: PRIMARY.REGULAR },
    ...keyboardPressProps,
    ...getLinkProps(getScreenUrl(PAGES.PRODUCTS.COMPONENT, categoryParams), () =>
      pushTo(PAGES.PRODUCTS.COMPONENT, categoryParams),
    ),
  };
  return (
    <View style={styles.heading}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('PRODUCTS')}
        {!!categoryName && ` ${t('IN')} `}
        {!!categoryName && <Text {...linkProps}>{t('FACET', { facet: categoryName })}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 16, paddingBottom: 8 },
  title: { fontFamily: FONTS.PERSIAN.BOLD },
});
