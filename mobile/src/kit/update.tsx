import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { UpdateNotice } from '../account/profile/UpdateNotice';
import { DemoPage } from './DemoPage';

const RELEASE = {
  updateUrl: 'https://mirvela.app/download',
  releaseNote: ['تقویم تندتر باز می‌شود.', 'علائم هر روز را می‌توان با یک یادداشت همراه کرد.'],
};

/** Demo page of the notice about a new app version. The app itself shows this notice on phones only. */
export default function UpdateNoticeDemo() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <DemoPage title="update">
          <UpdateNotice {...RELEASE} />
        </DemoPage>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}
