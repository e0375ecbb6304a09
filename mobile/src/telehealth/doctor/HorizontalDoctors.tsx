import { useRecommendedDoctorsLayout } from '@mirvela/data/src/telehealth/doctor';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { BLOCK_COMPONENTS } from '@mirvela/layout/src/registry';
import { PAGES, useParams } from '@mirvela/navigation';
import { parseCategoryId } from '../booking/parseCategoryId';
import { SectionSeparator } from './SectionSeparator';

const DOCTORS_BLOCK_TYPE = 'clinic-recommendation';

/** A row of doctors from the same category. The server defines its title and links. */
export function HorizontalDoctors() {
  const { id, categoryId: categoryIdParam } = useParams('DoctorDetail');
  const categoryId = parseCategoryId(categoryIdParam) ?? '';
  const { data: layout } = useRecommendedDoctorsLayout(categoryId, id, categoryId !== '');
  // Other apps that import this component may not have registered a component for this block type. In that case, show
  // nothing.
  if (!layout || !BLOCK_COMPONENTS[DOCTORS_BLOCK_TYPE]) return null;
  return (
    <>
      <BlockDataWrapper
        {...layout}
        id={0}
        index={0}
        sectionType={DOCTORS_BLOCK_TYPE}
        layoutType="telehealth"
        showMoreUrl={PAGES.DOCTORS.PATH.replace(':categoryId', encodeURIComponent(categoryId))}
      />
      <SectionSeparator />
    </>
  );
}
