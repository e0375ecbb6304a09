import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { IntegrationMeta } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { lazy, type ReactNode, Suspense } from 'react';
import { useWindowDimensions } from 'react-native';
import { SurveyModalHeader } from './SurveyModalHeader';
import { Waiting } from './Waiting';

const PAUSE = 2000;

/** A weak connection loses pieces of the app. She can close the modal meanwhile. */
const load = (tries = 5): Promise<typeof import('./SurveyModalBody')> =>
  import('./SurveyModalBody').catch(async (failure) => {
    if (!tries) throw failure;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return load(tries - 1);
  });
const SurveyModalBody = lazy(() => load());

type Props = {
  isOpen: boolean;
  /** Asks to clear `isOpen`: she leaves, or the survey can't be started. */
  onClose: () => void;
  surveySlug: string;
  /** What the survey is about. */
  integrationMeta?: IntegrationMeta;
  /** Stands above each question. */
  headerComponent?: ReactNode;
  /** Called once, when she has answered everything. The modal stays to thank her. */
  onComplete?: () => void;
  maxContainerWidth?: number;
};

/** Asks how something was, a question at a time. Each opening is a new run. */
export function SurveyModal({
  isOpen,
  onClose,
  headerComponent,
  maxContainerWidth = MAX_CONTAINER_WIDTH,
  ...run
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
      <Suspense fallback={<Waiting />}>
        <SurveyModalBody {...run} onClose={onClose}>
          {headerComponent}
        </SurveyModalBody>
      </Suspense>
    </Modal>
  );
}
