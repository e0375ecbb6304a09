import { useRecommendedDoctorsLayout } from '@mirvela/data/src/telehealth/doctor';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { PAGES, useParams } from '@mirvela/navigation';
import { categoryOf } from '../booking/category';

/** Others who treat the same, as a section that the server describes. */
export function HorizontalDoctors() {
  const { id, categoryId: givenCategory } = useParams('DoctorDetail');
  const categoryId = categoryOf(givenCategory) ?? '';
  const { data: layout } = useRecommendedDoctorsLayout(categoryId, id, categoryId !== '');
  if (!layout) return null;
  return (
    <BlockDataWrapper
      {...layout}
      id={0}
      index={0}
      sectionType="clinic-recommendation"
      layoutType="telehealth"
      showMoreUrl={PAGES.DOCTORS.PATH.replace(':categoryId', encodeURIComponent(categoryId))}
    />
  );
}
