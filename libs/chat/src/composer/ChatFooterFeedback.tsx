import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  SurveyDoctorHeaderComponent,
  type SurveyDoctorHeaderData,
} from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useState } from 'react';
import { ChatClosedText } from './ChatClosedNotice';

type Props = {
  /** The survey about the visit. Undefined after the user has rated the visit. */
  surveySlug?: string;
  /** The code of the visit. */
  reservationCode: string;
  surveyHeaderData: SurveyDoctorHeaderData;
};

/** Lets the user rate a visit in a survey. */
export function ChatFooterFeedback({ surveySlug, reservationCode, surveyHeaderData: ratedDoctor }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.FOOTER' });
  const [isOpen, setOpen] = useState(false);
  const [isSurveyCompleted, setSurveyCompleted] = useState(false);
  // Remember the slug while the survey is open. After the rating, a refetch of the visit removes `surveySlug`, although
  // the modal still shows the thank-you message.
  const [openedSurveySlug, setOpenedSurveySlug] = useState('');
  const isRated = isSurveyCompleted || !surveySlug;
  const open = () => {
    Analytics.logEvent(AnalyticsEvents.TelehealthPatientRegisterFeedback);
    setOpenedSurveySlug(surveySlug ?? '');
    setOpen(true);
  };
  return (
    <>
      <ChatClosedText>{t(isRated ? 'FEEDBACK_DONE' : 'PATIENT_EXPIRED_DESCRIPTION')}</ChatClosedText>
      {!isRated && <Button fullWidth type="outlined" label={t('ADD_MEDICAL_FEEDBACK')} onPress={open} />}
      <SurveyModal
        isOpen={isOpen}
        surveySlug={openedSurveySlug}
        integrationMeta={{ reservationCode }}
        headerComponent={<SurveyDoctorHeaderComponent data={ratedDoctor} />}
        onClose={() => setOpen(false)}
        onComplete={() => setSurveyCompleted(true)}
      />
    </>
  );
}
