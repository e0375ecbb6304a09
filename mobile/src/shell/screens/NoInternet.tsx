import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';

/** The start has failed. Its only way on is another start. */
export function NoInternet() {
  const { errorMsg = '' } = (useRoute().params ?? {}) as { errorMsg?: string };
  return (
    <Page>
      <ErrorState msg={errorMsg} />
    </Page>
  );
}
