import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  SurveyDoctorHeaderComponent,
  type SurveyDoctorHeaderData,
} from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useState } from 'react';
import { ClosingText } from './ClosingNote';

type Props = { surveySlug: string; reservationCode: string; surveyHeaderData: SurveyDoctorHeaderData };

/** Asks how a visit was. */
export function ChatFooterFeedback({ surveySlug, reservationCode, surveyHeaderData }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.FOOTER' });
  const [isOpen, setOpen] = useState(false);
  const [isDone, setDone] = useState(false);
  const open = () => {
    Analytics.logEvent(AnalyticsEvents.TelehealthPatientRegisterFeedback);
    setOpen(true);
  };
  return (
    <>
      <ClosingText>{t(isDone ? 'FEEDBACK_DONE' : 'PATIENT_EXPIRED_DESCRIPTION')}</ClosingText>
      {!isDone && <Button fullWidth type="outlined" label={t('ADD_MEDICAL_FEEDBACK')} onPress={open} />}
      <SurveyModal
        isOpen={isOpen}
        surveySlug={surveySlug}
        integrationMeta={{ reservationCode }}
        headerComponent={<SurveyDoctorHeaderComponent data={surveyHeaderData} />}
        onClose={() => setOpen(false)}
        onComplete={() => setDone(true)}
      />
    </>
  );
}
