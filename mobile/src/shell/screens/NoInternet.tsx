import { useParams } from '@mirvela/navigation';
import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Page } from '@mirvela/ui/src/page/Page';
import { restartApp } from '../launch';

/** The start has failed. Its only way on is another start. */
export function NoInternet() {
  const { errorMsg = '' } = useParams('NoInternet');
  return (
    <Page>
      <ErrorState msg={errorMsg} action={{ handler: restartApp }} />
    </Page>
  );
}
