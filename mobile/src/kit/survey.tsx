import { SurveyDoctorHeaderComponent } from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import { useState } from 'react';
import { Board } from './Board';
import { Session } from './Session';

/** The address names the survey, and what it is about: ?survey=visit&reservationCode=R102 */
const { survey = 'visit', ...meta } = Object.fromEntries(new URLSearchParams(window.location.search));

const DOCTOR = {
  doctorWaistUpPhoto: '/pictures/sara-98x122.png',
  doctorFirstName: 'سارا',
  doctorLastName: 'احمدی',
  categoryName: 'زنان و زایمان',
};

function Survey() {
  const [isOpen, setOpen] = useState(false);
  const [ends, setEnds] = useState(0);
  return (
    <Board title="survey">
      <Button label="نظرسنجی" onPress={() => setOpen(true)} />
      <Text testID="onComplete">{ends}</Text>
      <SurveyModal
        isOpen={isOpen}
        surveySlug={survey}
        integrationMeta={meta}
        headerComponent={<SurveyDoctorHeaderComponent data={DOCTOR} />}
        onClose={() => setOpen(false)}
        onComplete={() => setEnds((before) => before + 1)}
      />
    </Board>
  );
}

export default function Part() {
  return (
    <ThemeProvider>
      <Session>
        <BottomSheetProvider>
          <ToastProvider>
            <Survey />
          </ToastProvider>
        </BottomSheetProvider>
      </Session>
    </ThemeProvider>
  );
}
