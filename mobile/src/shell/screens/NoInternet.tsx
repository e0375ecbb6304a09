import { useParams } from '@mirvela/navigation';
import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Page } from '@mirvela/ui/src/page/Page';
import { restartApp } from '../launch';

/**
 * Shown when the app couldn't load its startup data. Despite its name, this includes server errors. The only action is
 * to restart the app.
 */
export function NoInternet() {
  const { errorMsg = '' } = useParams('NoInternet');
  return (
    <Page>
      <ErrorState msg={errorMsg} action={{ handler: restartApp }} />
    </Page>
  );
}
