import { useRecommendedDoctorsLayout } from '@mirvela/data/src/telehealth/doctor';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { BLOCK_COMPONENTS } from '@mirvela/layout/src/registry';
import { PAGES, useParams } from '@mirvela/navigation';
import { parseCategoryId } from '../booking/parseCategoryId';
import { Gap } from './Gap';

const BLOCK = 'clinic-recommendation';

/** Others who treat the same, as a section that the server describes. */
export function HorizontalDoctors() {
  const { id, categoryId: givenCategory } = useParams('DoctorDetail');
  const categoryId = parseCategoryId(givenCategory) ?? '';
  const { data: layout } = useRecommendedDoctorsLayout(categoryId, id, categoryId !== '');
  // Without a block to draw them the page closes up.
  if (!layout || !BLOCK_COMPONENTS[BLOCK]) return null;
  return (
    <>
      <BlockDataWrapper
        {...layout}
        id={0}
        index={0}
        sectionType={BLOCK}
        layoutType="telehealth"
        showMoreUrl={PAGES.DOCTORS.PATH.replace(':categoryId', encodeURIComponent(categoryId))}
      />
      <Gap />
    </>
  );
}
