import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { useParams } from '@mirvela/navigation';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { SectionTabs } from '@mirvela/ui/src/sections/SectionTabs';
import type { SectionNavigation } from '@mirvela/ui/src/sections/useSections';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ComponentProps, memo } from 'react';
import { View } from 'react-native';
import { ReviewsHeading } from '../../common/reviews/ReviewsHeading';
import { DoctorVisitTypeSelector } from '../booking/DoctorVisitTypeSelector';
import { parseCategoryId } from '../booking/parseCategoryId';
import { DoctorDetailAbout } from './DoctorDetailAbout';
import { DoctorDetailGuarantees } from './DoctorDetailGuarantees';
import { DoctorDetailHero } from './DoctorDetailHero';
import { DoctorDetailSection, getSectionId } from './DoctorDetailSection';
import { DoctorDetailTags } from './DoctorDetailTags';
import { HorizontalDoctors } from './HorizontalDoctors';
import { SectionSeparator } from './SectionSeparator';

type Props = ComponentProps<typeof ReviewsHeading> & {
  sections: SectionNavigation;
  doctor: TelehealthDoctorDetail;
  visitType?: DoctorVisitTypeOption;
  onVisitTypeChange: (visitType: DoctorVisitTypeOption) => void;
  visitTypeCardStyle?: ComponentProps<typeof DoctorVisitTypeSelector>['style'];
  visitTypesHeadingRef?: ComponentProps<typeof DoctorVisitTypeSelector>['ref'];
};

const { TAGS, ABOUT_DOCTOR, GUARANTEES, VISIT_TYPES, REVIEWS, SIMILAR_DOCTORS } = DoctorDetailSection;

/**
 * Everything above the reviews on a doctor's page. A `SectionHandler` wraps a section and reports its position within
 * its parent, so that the page can scroll to it. Therefore each `SectionHandler` must be a direct child of the root
 * view.
 */
export const DoctorProfile = memo(function DoctorProfile({
  sections,
  doctor,
  visitType,
  onVisitTypeChange,
  visitTypeCardStyle,
  visitTypesHeadingRef,
  ...reviewSortProps
}: Props) {
  const { tokens } = useTheme();
  const categoryId = parseCategoryId(useParams('DoctorDetail').categoryId);
  const { setSectionTop } = sections.sectionTracker;

  return (
    <View style={{ backgroundColor: tokens.BACKGROUND.WHITE }}>
      <DoctorDetailHero {...doctor} />
      <SectionTabs {...sections} />
      {doctor.tagNames?.length ? (
        <SectionHandler id={getSectionId(TAGS)} register={setSectionTop}>
          <DoctorDetailTags tagNames={doctor.tagNames} />
          <SectionSeparator />
        </SectionHandler>
      ) : null}
      <SectionHandler id={getSectionId(ABOUT_DOCTOR)} register={setSectionTop}>
        <DoctorDetailAbout {...doctor} />
        <SectionSeparator />
      </SectionHandler>
      <SectionHandler id={getSectionId(GUARANTEES)} register={setSectionTop}>
        <DoctorDetailGuarantees />
      </SectionHandler>
      <SectionHandler id={getSectionId(VISIT_TYPES)} register={setSectionTop}>
        <DoctorVisitTypeSelector
          {...doctor}
          ref={visitTypesHeadingRef}
          value={visitType}
          onChange={onVisitTypeChange}
          style={visitTypeCardStyle}
        />
        <SectionSeparator />
      </SectionHandler>
      {categoryId && (
        <SectionHandler id={getSectionId(SIMILAR_DOCTORS)} register={setSectionTop}>
          <HorizontalDoctors />
        </SectionHandler>
      )}
      <SectionHandler id={getSectionId(REVIEWS)} register={setSectionTop}>
        <ReviewsHeading {...reviewSortProps} />
      </SectionHandler>
    </View>
  );
});
