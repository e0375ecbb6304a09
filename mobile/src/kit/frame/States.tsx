/*
 * Two fixed pages, one for a failure with its message and one for a page under construction.
 */
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';

export const Failure = () => (
  <Page isError errorMessage="مشکلی پیش آمد! کمی بعد دوباره تلاش کنید." header={<Header title="خطا" />} />
);

/**
 * Sets both flags, so `Page` has to choose between them.
 */
export const UnderConstruction = () => (
  <Page isUnderConstruction isLoading header={<Header title="بارداری" />} />
);
