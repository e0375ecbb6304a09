import { BaseFilterPopup, hasFilterSheet } from './BaseFilterPopup';
import { PlpFiltersModal } from './PlpFiltersModal';
import { usePlpFilterSortContext } from './SortFilterContext';
import { SortFilterPopup } from './SortFilterPopup';

/**
 * The sheets and the modal that `PLPSortFilterBar` opens. Render them outside the page: it replaces its content with a
 * spinner while the filtered list loads, which would interrupt their closing animation.
 */
export function SortAndFilterSheets({ maxContainerWidth }: { maxContainerWidth?: number }) {
  const { filters } = usePlpFilterSortContext();
  return (
    <>
      <SortFilterPopup />
      <PlpFiltersModal maxContainerWidth={maxContainerWidth} />
      {Object.entries(filters).map(
        ([key, filter]) =>
          filter.showInBar &&
          hasFilterSheet(filter) && (
            <BaseFilterPopup key={key} filterKey={key} filter={filter} showTitle={false} />
          ),
      )}
    </>
  );
}
