import type { IntegrationMeta } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SurveyProductHeader } from '../product/SurveyProductHeader';
import type { ProductRecord } from './content';

type Props = {
  product: ProductRecord;
  /** She has bought it, and hasn't said what she thinks. */
  canReview: boolean;
  surveyMetadata?: IntegrationMeta;
  surveySlug?: string;
};

/** Asks her what she thinks of a product that she has bought. */
export function PDPReviewHeaderAction({ product, canReview, surveyMetadata = {}, surveySlug }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.REVIEW_HEADER' });
  const [isOpen, setOpen] = useState(false);
  // The shop forgets the purchase with her last answer, and the survey is still there to thank her.
  const [survey, setSurvey] = useState<{ surveySlug: string; integrationMeta: IntegrationMeta }>();

  function open() {
    if (!surveySlug) return;
    setSurvey({ surveySlug, integrationMeta: surveyMetadata });
    setOpen(true);
  }

  return (
    <>
      {canReview && (
        <Button fullWidth type="outlined" label={t('ACTION')} onPress={open} style={styles.button} />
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
