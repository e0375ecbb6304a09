import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** The facet's name, a colon and its value. */
  facetFilter: string;
  /** The category that the results lie in. Without results there is none to open. */
  categoryId?: string;
};

/** Says what is listed, and leads to the whole category where it is only that one. */
export function ResultsHeading({ facetFilter, categoryId }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { PRIMARY } = useTheme().tokens;
  const [, facet] = facetFilter.split(':');
  const open = () => pushTo(PAGES.PRODUCTS.COMPONENT, { type: 'category', id: categoryId ?? '' });
  const link = categoryId && {
    role: 'link' as const,
    onPress: open,
    // Browsers press only real links by themselves.
    onKeyDown: ({ key }: { key: string }) => key === 'Enter' && open(),
    style: { color: PRIMARY.REGULAR },
  };
  return (
    <View style={styles.heading}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('PRODUCTS')}
        {!!facet && ` ${t('IN')} `}
        {!!facet && <Text {...link}>{t('FACET', { facet })}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 16, paddingBottom: 8 },
  title: { fontFamily: FONTS.PERSIAN.BOLD },
});
