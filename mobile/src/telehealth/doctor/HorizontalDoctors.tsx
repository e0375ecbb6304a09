import { useRecommendedDoctorsLayout } from '@mirvela/data/src/telehealth/doctor';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { PAGES, useParams } from '@mirvela/navigation';
import { parseCategoryId } from '../booking/parseCategoryId';
import { SectionSeparator } from './SectionSeparator';

/** A row of doctors from the same category. The server defines its title and links. */
export function HorizontalDoctors() {
  const { id, categoryId: categoryIdParam } = useParams('DoctorDetail');
  const categoryId = parseCategoryId(categoryIdParam) ?? '';
  const { data: layout } = useRecommendedDoctorsLayout(categoryId, id, categoryId !== '');
  if (!layout) return null;
  return (
    <>
      <BlockDataWrapper
        {...layout}
        id={0}
        index={0}
        sectionType="clinic-recommendation"
        layoutType="telehealth"
        showMoreUrl={PAGES.DOCTORS.PATH.replace(':categoryId', encodeURIComponent(categoryId))}
      />
      <SectionSeparator />
    </>
  );
}
