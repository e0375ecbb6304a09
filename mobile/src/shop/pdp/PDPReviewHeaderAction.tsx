import type { SurveySubject } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SurveyProductHeader } from '../product/SurveyProductHeader';
import type { ProductPageData } from './productContent';

type Props = {
  product: ProductPageData;
  /**
   * Whether the button is visible. Keep this component mounted when this changes to false, because the survey may still
   * be open.
   */
  canReview?: boolean;
  surveyMetadata?: SurveySubject;
  surveySlug?: string;
};

/** A button that opens the review survey. Only show it to users who have bought the product. */
export function PDPReviewHeaderAction({
  product,
  canReview = true,
  surveyMetadata: surveySubject = {},
  surveySlug,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.REVIEW_HEADER' });
  const [isOpen, setOpen] = useState(false);
  // Copy the survey's props when it opens. The server stops returning them when the survey is complete, but the survey
  // must stay open to show its final page.
  const [survey, setSurvey] = useState<{ surveySlug: string; integrationMeta: SurveySubject }>();

  function openSurvey() {
    if (!surveySlug) return;
    setSurvey({ surveySlug, integrationMeta: surveySubject });
    setOpen(true);
  }

  return (
    <>
      {canReview && (
        <Button fullWidth type="outlined" label={t('ACTION')} onPress={openSurvey} style={styles.button} />
      )}
      {survey && (
        <SurveyModal
          {...survey}
          isOpen={isOpen}
          onClose={() => setOpen(false)}
          headerComponent={
            <SurveyProductHeader
              imageSrc={product.thumbnail?.url}
              productBrand={product.brand?.name}
              productName={product.name}
              variant={product.variants?.[0]}
            />
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ button: { marginTop: 16 } });
