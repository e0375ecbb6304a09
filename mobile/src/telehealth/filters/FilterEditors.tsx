import { BaseFilterPopup, hasPopup } from './BaseFilterPopup';
import { PlpFiltersModal } from './PlpFiltersModal';
import { usePlpFilterSortContext } from './SortFilterContext';
import { SortFilterPopup } from './SortFilterPopup';

/** What the bar opens. It stands outside the page, so that an editor can go calmly while the new list loads. */
export function FilterEditors({ maxContainerWidth }: { maxContainerWidth?: number }) {
  const { filters } = usePlpFilterSortContext();
  return (
    <>
      <SortFilterPopup />
      <PlpFiltersModal maxContainerWidth={maxContainerWidth} />
      {Object.entries(filters).map(
        ([key, filter]) =>
          filter.showInBar &&
          hasPopup(filter) && <BaseFilterPopup key={key} filterKey={key} filter={filter} showTitle={false} />,
      )}
    </>
  );
}
