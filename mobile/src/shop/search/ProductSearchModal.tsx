import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import {
  useActiveSearchBanners,
  usePopularSearches,
  useProductSearchQuery,
  useSearchFacets,
  useUserRecentSearches,
} from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsDelayOver } from '@mirvela/ui/src/basics/useIsDelayOver';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { lazy, Suspense, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { CenteredSpinner } from '../product/CenteredSpinner';

const SearchContent = lazy(async () => {
  const { SearchContent } = await loadWithRetry(() => import('./SearchContent'));
  return { default: SearchContent };
});

/** The images of the current screen load first. This delay keeps the preloading from slowing them down. */
const PRELOAD_DELAY_MS = 2000;

type Props = {
  visible: boolean;
  onDismiss: () => void;
  /** The text in the search field when the modal opens. */
  initialQuery?: string;
};

/**
 * Lets the user type a search text and shows suggestions. The first suggestions are preloaded while the modal is
 * closed, so that it opens without a spinner.
 */
export function ProductSearchModal({ visible, onDismiss, initialQuery = '' }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { width } = useWindowDimensions();
  /** The search text after the debounce delay of the search field. */
  const [debouncedQuery, setDebouncedQuery] = useState(initialQuery);
  const [wasVisible, setWasVisible] = useState(visible);
  const [hasOpened, setHasOpened] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    setHasOpened(false);
    if (visible) setDebouncedQuery(initialQuery);
  }

  const canLoad = useIsDelayOver(PRELOAD_DELAY_MS) || visible;
  // Load the first page of results before the results screen opens, so that it can show them from the cache.
  useProductSearchQuery(debouncedQuery, '', canLoad);
  useSearchFacets(debouncedQuery, debouncedQuery !== '');
  useUserRecentSearches(canLoad);
  usePopularSearches(canLoad);
  useActiveSearchBanners(canLoad);

  return (
    <Modal
      visible={visible}
      type="fullPage"
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('PLACEHOLDER')}
      onShow={() => setHasOpened(true)}
      onDismiss={onDismiss}
      onBackButtonPress={onDismiss}
    >
      <Suspense fallback={<CenteredSpinner />}>
        <SearchContent
          {...{ debouncedQuery, initialQuery, hasOpened, onDismiss }}
          onQueryChange={setDebouncedQuery}
        />
      </Suspense>
      <KeyboardSpacer />
    </Modal>
  );
}
