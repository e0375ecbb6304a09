import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { useState } from 'react';

export function useReviewOrder() {
  const [order, setOrder] = useState<ItemsSortType>(ItemsSortType.NEWEST);
  return {
    order,
    setOrder,
    /**
     * Selects the default order again if the reviews can't be loaded in another one. The reviews in the default order
     * are usually cached, so the page can show them instead of an error.
     */
    resetOrderOnError(reviews: { isLoadingError: boolean }) {
      if (reviews.isLoadingError && order !== ItemsSortType.NEWEST) setOrder(ItemsSortType.NEWEST);
    },
  };
}
