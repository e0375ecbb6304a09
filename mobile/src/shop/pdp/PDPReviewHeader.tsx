import type { SurveySubject } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';
import { PDPReviewHeaderAction } from './PDPReviewHeaderAction';

type Props = {
  productDetail: ProductDetailsQuery;
  /** The number of reviews. It is undefined until the first reviews have loaded. */
  count?: number;
  canReview?: boolean;
  surveyMetadata?: SurveySubject;
  surveySlug?: string;
};

/** The average rating of a product. If the user may review the product, a button below it opens the survey. */
export function PDPReviewHeader({
  productDetail,
  count: reviewCount,
  canReview = false,
  ...surveyProps
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.REVIEW_HEADER' });
  const { tokens } = useTheme();
  const { product } = productDetail;
  const score = product?.rating;
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('TITLE')}
      </Text>
      <View style={styles.summary}>
        {!!score && <Text style={styles.score}>{Math.round(score * 10) / 10}</Text>}
        {reviewCount !== undefined && <Text style={styles.count}>{t('COUNT', { count: reviewCount })}</Text>}
      </View>
      <Rating
        mode="multi"
        hasNumber={false}
        rating={score ?? 0}
        iconSize={20}
        iconColor={tokens.TEXT.DARK}
        style={styles.stars}
      />
      {product && <PDPReviewHeaderAction {...surveyProps} product={product} canReview={canReview} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 32, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
  summary: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, minHeight: 32, marginTop: 8 },
  score: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 20 },
  count: { fontSize: 12 },
  stars: { alignSelf: 'flex-end' },
});
