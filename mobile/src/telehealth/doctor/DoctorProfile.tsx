import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ComponentProps, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { categoryOf } from '../booking/category';
import { DoctorVisitTypeSelector } from '../booking/DoctorVisitTypeSelector';
import { DoctorDetailAbout } from './DoctorDetailAbout';
import { DoctorDetailGuarantees } from './DoctorDetailGuarantees';
import { DoctorDetailHero } from './DoctorDetailHero';
import { DoctorDetailTags } from './DoctorDetailTags';
import { Gap } from './Gap';
import { HorizontalDoctors } from './HorizontalDoctors';
import { ProfileTabs } from './ProfileTabs';
import { DoctorDetailSection, sectionId, TABS } from './profileScroll';

type Props = ComponentProps<typeof ProfileTabs> & {
  doctor: TelehealthDoctorDetail;
  visitType?: DoctorVisitTypeOption;
  onVisitTypeChange: (visitType: DoctorVisitTypeOption) => void;
  visitTypeStyle?: ComponentProps<typeof DoctorVisitTypeSelector>['style'];
  /** Names the order of the reviews that follow. */
  order: string;
  onOrderPress: () => void;
};

const { TAGS, ABOUT_DOCTOR, GUARANTEES, VISIT_TYPES, REVIEWS, SIMILAR_DOCTORS } = DoctorDetailSection;

/** All that stands above the reviews. Its parts lie side by side, so that their places count from the list's top. */
export const DoctorProfile = memo(function DoctorProfile({
  doctor,
  visitType,
  onVisitTypeChange,
  visitTypeStyle,
  order,
  onOrderPress,
  ...tabs
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_DETAIL' });
  const { tokens } = useTheme();
  const category = categoryOf(useParams('DoctorDetail').categoryId);
  const { place } = tabs.scroll;

  return (
    <View style={{ backgroundColor: tokens.BACKGROUND.WHITE }}>
      <DoctorDetailHero {...doctor} />
      <SectionHandler id={TABS} register={place}>
        <ProfileTabs {...tabs} />
      </SectionHandler>
      {doctor.tagNames?.length ? (
        <SectionHandler id={sectionId(TAGS)} register={place}>
          <DoctorDetailTags tagNames={doctor.tagNames} />
          <Gap />
        </SectionHandler>
      ) : null}
      <SectionHandler id={sectionId(ABOUT_DOCTOR)} register={place}>
        <DoctorDetailAbout {...doctor} />
        <Gap />
      </SectionHandler>
      <SectionHandler id={sectionId(GUARANTEES)} register={place}>
        <DoctorDetailGuarantees />
      </SectionHandler>
      <SectionHandler id={sectionId(VISIT_TYPES)} register={place}>
        <DoctorVisitTypeSelector
          {...doctor}
          value={visitType}
          onChange={onVisitTypeChange}
          style={visitTypeStyle}
        />
        <Gap />
      </SectionHandler>
      {category && (
        <SectionHandler id={sectionId(SIMILAR_DOCTORS)} register={place}>
          <HorizontalDoctors />
        </SectionHandler>
      )}
      <SectionHandler id={sectionId(REVIEWS)} register={place}>
        <View style={styles.reviews}>
          <Text role="heading" aria-level={2} style={styles.title}>
            {t('SECTIONS.REVIEWS')}
          </Text>
          <Button type="text" label={order} rightIcon={{ name: 'Sort', size: 20 }} onPress={onOrderPress} />
        </View>
      </SectionHandler>
    </View>
  );
});

const styles = StyleSheet.create({
  reviews: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingTop: 16,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
