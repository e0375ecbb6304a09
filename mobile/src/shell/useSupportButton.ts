import { useGapify } from '../support/widget';

/** For screens that lay something over the place of the support button. */
export function useSupportButton() {
  const { hideGapify, showGapify } = useGapify();
  return { hide: hideGapify, show: showGapify };
}
