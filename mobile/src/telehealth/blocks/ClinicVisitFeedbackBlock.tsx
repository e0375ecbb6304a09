import { BlockBody } from '@mirvela/layout/src/BlockBody';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import type { BlockProps } from '@mirvela/layout/src/types';
import {
  SurveyDoctorHeaderComponent,
  type SurveyDoctorHeaderData,
} from '@mirvela/survey/src/SurveyDoctorHeaderComponent';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** The user's latest finished visit without a rating. If there is none, the server returns an object without `id`. */
export type VisitFeedbackData = SurveyDoctorHeaderData & {
  id?: number | string;
  /** The id of the visit. */
  code: string;
  surveySlug: string;
  profilePicture?: string;
};

/** Asks the user to rate a finished visit. Renders nothing if all visits are rated. */
export function ClinicVisitFeedbackBlock({
  title,
  buttonLabel = '',
  data,
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['clinic-visit-feedback']) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [isSurveyOpen, setIsSurveyOpen] = useState(false);
  const [ratedVisit, setRatedVisit] = useState<VisitFeedbackData>();
  const unratedVisit = data as VisitFeedbackData | undefined;
  // Keep the rated visit while the survey thanks the user: after a refetch, `data` no longer contains it.
  const visit = ratedVisit ?? unratedVisit;
  if (!isLoading && !(visit?.id && visit.surveySlug)) return null;

  return (
    <>
      {!ratedVisit && (
        <DefaultBlock {...block} style={styles.block}>
          <BlockBody
            {...{ isLoading, isError, refetch }}
            errorStyle={styles.error}
            skeleton={
              <SkeletonContainer style={styles.card}>
                <Skeleton style={styles.portraitSkeleton} />
                <View style={styles.column}>
                  <Skeleton style={styles.titleSkeleton} />
                  <Skeleton style={styles.categorySkeleton} />
                  <Skeleton style={styles.buttonSkeleton} />
                </View>
              </SkeletonContainer>
            }
          >
            <View style={styles.card}>
              {visit?.profilePicture && (
                <Avatar alt="" size={80} source={visit.profilePicture} style={styles.portrait} />
              )}
              <View style={styles.column}>
                <Text role="heading" aria-level={2} style={styles.title}>
                  {title}
                </Text>
                {visit?.categoryName && <Text style={styles.category}>{visit.categoryName}</Text>}
                <Button
                  label={buttonLabel}
                  labelStyle={styles.label}
                  style={styles.button}
                  onPress={() => setIsSurveyOpen(true)}
                />
              </View>
            </View>
          </BlockBody>
        </DefaultBlock>
      )}
      {visit && (
        <SurveyModal
          isOpen={isSurveyOpen}
          surveySlug={visit.surveySlug}
          integrationMeta={{ reservationCode: visit.code }}
          headerComponent={<SurveyDoctorHeaderComponent data={visit} />}
          onClose={() => setIsSurveyOpen(false)}
          onComplete={() => setRatedVisit(visit)}
        />
      )}
    </>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    block: {
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginVertical: PAGE.PADDING.VERTICAL,
      borderRadius: 8,
      overflow: 'hidden',
    },
    error: { height: 140 },
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    portrait: { borderWidth: 1, borderColor: PRIMARY.REGULAR },
    column: { flex: 1, alignItems: 'flex-end', gap: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, color: TEXT.DARK },
    category: { color: TEXT.REGULAR, fontSize: 10 },
    button: { alignSelf: 'flex-end', height: 24, minHeight: 24, marginTop: 8, paddingVertical: 0 },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    portraitSkeleton: { width: 80, height: 80, borderRadius: 40 },
    titleSkeleton: { width: '60%', height: 20 },
    categorySkeleton: { width: '40%', height: 16 },
    buttonSkeleton: { width: 100, height: 24, borderRadius: 8 },
  }),
);
