import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { useParams } from '@mirvela/navigation';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { SectionTabs } from '@mirvela/ui/src/sections/SectionTabs';
import type { Sections } from '@mirvela/ui/src/sections/useSections';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ComponentProps, memo } from 'react';
import { View } from 'react-native';
import { ReviewsHeading } from '../../common/reviews/ReviewsHeading';
import { DoctorVisitTypeSelector } from '../booking/DoctorVisitTypeSelector';
import { parseCategoryId } from '../booking/parseCategoryId';
import { DoctorDetailAbout } from './DoctorDetailAbout';
import { DoctorDetailGuarantees } from './DoctorDetailGuarantees';
import { DoctorDetailHero } from './DoctorDetailHero';
import { DoctorDetailTags } from './DoctorDetailTags';
import { Gap } from './Gap';
import { HorizontalDoctors } from './HorizontalDoctors';
import { DoctorDetailSection, sectionId } from './sections';

type Props = ComponentProps<typeof ReviewsHeading> & {
  sections: Sections;
  doctor: TelehealthDoctorDetail;
  visitType?: DoctorVisitTypeOption;
  onVisitTypeChange: (visitType: DoctorVisitTypeOption) => void;
  visitTypeStyle?: ComponentProps<typeof DoctorVisitTypeSelector>['style'];
  visitTypesRef?: ComponentProps<typeof DoctorVisitTypeSelector>['ref'];
};

const { TAGS, ABOUT_DOCTOR, GUARANTEES, VISIT_TYPES, REVIEWS, SIMILAR_DOCTORS } = DoctorDetailSection;

/** All that stands above the reviews. Its parts lie side by side, so that their places count from the list's top. */
export const DoctorProfile = memo(function DoctorProfile({
  sections,
  doctor,
  visitType,
  onVisitTypeChange,
  visitTypeStyle,
  visitTypesRef,
  ...order
}: Props) {
  const { tokens } = useTheme();
  const category = parseCategoryId(useParams('DoctorDetail').categoryId);
  const { register } = sections.scrollSpy;

  return (
    <View style={{ backgroundColor: tokens.BACKGROUND.WHITE }}>
      <DoctorDetailHero {...doctor} />
      <SectionTabs {...sections} />
      {doctor.tagNames?.length ? (
        <SectionHandler id={sectionId(TAGS)} register={register}>
          <DoctorDetailTags tagNames={doctor.tagNames} />
          <Gap />
        </SectionHandler>
      ) : null}
      <SectionHandler id={sectionId(ABOUT_DOCTOR)} register={register}>
        <DoctorDetailAbout {...doctor} />
        <Gap />
      </SectionHandler>
      <SectionHandler id={sectionId(GUARANTEES)} register={register}>
        <DoctorDetailGuarantees />
      </SectionHandler>
      <SectionHandler id={sectionId(VISIT_TYPES)} register={register}>
        <DoctorVisitTypeSelector
          {...doctor}
          ref={visitTypesRef}
          value={visitType}
          onChange={onVisitTypeChange}
          style={visitTypeStyle}
        />
        <Gap />
      </SectionHandler>
      {category && (
        <SectionHandler id={sectionId(SIMILAR_DOCTORS)} register={register}>
          <HorizontalDoctors />
        </SectionHandler>
      )}
      <SectionHandler id={sectionId(REVIEWS)} register={register}>
        <ReviewsHeading {...order} />
      </SectionHandler>
    </View>
  );
});
