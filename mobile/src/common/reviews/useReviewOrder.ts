import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { useState } from 'react';

/** The order in which she reads reviews: the newest come first until she says otherwise. */
export function useReviewOrder() {
  const [order, setOrder] = useState<ItemsSortType>(ItemsSortType.NEWEST);
  return {
    order,
    setOrder,
    /** The page stands: what couldn't be had in another order is no reason to take it away. */
    resetOrderOnError(reviews: { isLoadingError: boolean }) {
      if (reviews.isLoadingError && order !== ItemsSortType.NEWEST) setOrder(ItemsSortType.NEWEST);
    },
  };
}
