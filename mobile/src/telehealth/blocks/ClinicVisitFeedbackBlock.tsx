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

/** A finished visit that she hasn't rated. Without one there is no id, and without a survey nothing to ask. */
export type VisitFeedbackData = SurveyDoctorHeaderData & {
  id?: number | string;
  code: string;
  surveySlug: string;
  profilePicture?: string;
};

/** Asks her how her last visit was. */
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
  const styles = stylesOf(tokens);
  const [isOpen, setOpen] = useState(false);
  const [rated, setRated] = useState<VisitFeedbackData>();
  const found = data as VisitFeedbackData | undefined;
  // The page may be refetched while she is being thanked.
  const visit = rated ?? found;
  if (!isLoading && !(visit?.id && visit.surveySlug)) return null;

  return (
    <>
      {!rated && (
        <DefaultBlock {...block} style={styles.frame}>
          <BlockBody
            {...{ isLoading, isError, refetch }}
            errorStyle={styles.error}
            skeleton={
              <SkeletonContainer style={styles.card}>
                <Skeleton style={styles.circle} />
                <View style={styles.column}>
                  <Skeleton style={styles.titleBar} />
                  <Skeleton style={styles.textBar} />
                  <Skeleton style={styles.buttonBar} />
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
                  onPress={() => setOpen(true)}
                />
              </View>
            </View>
          </BlockBody>
        </DefaultBlock>
      )}
      {visit && (
        <SurveyModal
          isOpen={isOpen}
          surveySlug={visit.surveySlug}
          integrationMeta={{ reservationCode: visit.code }}
          headerComponent={<SurveyDoctorHeaderComponent data={visit} />}
          onClose={() => setOpen(false)}
          onComplete={() => setRated(visit)}
        />
      )}
    </>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    frame: {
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
    circle: { width: 80, height: 80, borderRadius: 40 },
    titleBar: { width: '60%', height: 20 },
    textBar: { width: '40%', height: 16 },
    buttonBar: { width: 100, height: 24, borderRadius: 8 },
  }),
);
