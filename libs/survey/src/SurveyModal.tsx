import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { SurveySubject } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type ReactNode, Suspense } from 'react';
import { useWindowDimensions } from 'react-native';
import { SurveyLoading } from './SurveyLoading';
import { SurveyModalHeader } from './SurveyModalHeader';

const RETRY_DELAY_MS = 2000;

/**
 * Loading the code can fail on a weak connection, so retry for about 10 seconds. The user can close the modal
 * meanwhile.
 */
const loadSurveyBody = (retriesLeft = 5): Promise<typeof import('./SurveyModalBody')> =>
  import('./SurveyModalBody').catch(async (error) => {
    if (!retriesLeft) throw error;
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    return loadSurveyBody(retriesLeft - 1);
  });
const SurveyModalBody = lazy(() => loadSurveyBody());

type Props = {
  isOpen: boolean;
  /** Called when the user closes the modal or the survey can't start. The caller must set `isOpen` to false. */
  onClose: () => void;
  surveySlug: string;
  /** Identifies the visit or the product that the user rates. */
  integrationMeta?: SurveySubject;
  headerComponent?: ReactNode;
  /** Called once when the survey is complete. The modal stays open and shows a thank-you page. */
  onComplete?: () => void;
  maxContainerWidth?: number;
};

/** A survey with one question per page. It starts from the first question each time the modal opens. */
export function SurveyModal({
  isOpen,
  onClose,
  headerComponent,
  maxContainerWidth = MAX_CONTAINER_WIDTH,
  ...surveyProps
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const { width } = useWindowDimensions();
  return (
    <Modal
      visible={isOpen}
      type="fullPage"
      deviceWidth={Math.min(maxContainerWidth, width)}
      lockBodyScroll
      aria-label={t('MODAL_TITLE')}
      header={<SurveyModalHeader onClosePress={onClose} />}
      onDismiss={onClose}
      onBackButtonPress={onClose}
    >
      <Suspense fallback={<SurveyLoading />}>
        <SurveyModalBody {...surveyProps} onClose={onClose}>
          {headerComponent}
        </SurveyModalBody>
      </Suspense>
    </Modal>
  );
}
