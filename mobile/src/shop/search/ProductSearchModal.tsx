import { loadWithRetry, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import {
  useActiveSearchBanners,
  usePopularSearches,
  useProductSearchQuery,
  useSearchFacets,
  useUserRecentSearches,
} from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeferredRender } from '@mirvela/ui/src/basics/useDeferredRender';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { lazy, Suspense, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Waiting } from '../product/Waiting';

const SearchContent = lazy(async () => {
  const { SearchContent } = await loadWithRetry(() => import('./SearchContent'));
  return { default: SearchContent };
});

/** The pictures of the screen beneath have come. */
const CALM = 2000;

type Props = {
  visible: boolean;
  onDismiss: () => void;
  /** What the field holds when the overlay opens. */
  initialQuery?: string;
};

/**
 * Lies over the screen while she types what she looks for. What it shows first is asked for as soon as the screen that
 * has it has come to rest, so that it opens full.
 */
export function ProductSearchModal({ visible, onDismiss, initialQuery = '' }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { width } = useWindowDimensions();
  /** The text that has settled in the field. */
  const [query, setQuery] = useState(initialQuery);
  const [wasVisible, setWasVisible] = useState(visible);
  const [isOpen, setOpen] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    setOpen(false);
    if (visible) setQuery(initialQuery);
  }

  const isCalm = useDeferredRender(CALM) || visible;
  // The results screen finds its first page in the cache.
  useProductSearchQuery(query, '', isCalm);
  useSearchFacets(query, query !== '');
  useUserRecentSearches(isCalm);
  usePopularSearches(isCalm);
  useActiveSearchBanners(isCalm);

  return (
    <Modal
      visible={visible}
      type="fullPage"
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('PLACEHOLDER')}
      onShow={() => setOpen(true)}
      onDismiss={onDismiss}
      onBackButtonPress={onDismiss}
    >
      <Suspense fallback={<Waiting />}>
        <SearchContent {...{ query, initialQuery, isOpen, onDismiss }} onQueryChange={setQuery} />
      </Suspense>
      <KeyboardSpacer />
    </Modal>
  );
}
