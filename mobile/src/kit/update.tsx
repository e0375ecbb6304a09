import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { UpdateNotice } from '../account/profile/UpdateNotice';
import { KitPage } from './KitPage';

const RELEASE = {
  url: 'https://mirvela.app/download',
  releaseNote: ['تقویم تندتر باز می‌شود.', 'علائم هر روز را می‌توان با یک یادداشت همراه کرد.'],
};

/** Shows the notice of a new app version in a browser. The app itself shows it on phones only. */
export default function UpdateKitPage() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <KitPage title="update">
          <UpdateNotice {...RELEASE} />
        </KitPage>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}
