/*
 * Fetches the thank-you content that belongs to a survey's slug and shows it above a close button.
 * The scroll area shows a spinner while there is neither data nor an error, then the optional
 * image with the title and subtitle. If the request fails without data, the area stays empty. The
 * button is outside the scroll area and depends on none of these states, so the user can close the
 * page at any time.
 */
import { useSurveyThankYouData } from '@mirvela/data/src/survey/survey';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Image } from '@mirvela/ui/src/media/Image';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SurveyQuestionsHeader } from './SurveyQuestionsHeader';

/** Thanks the user after the last question. It stays open until the user presses the close button. */
export function SurveyCompletedContainer({
  surveySlug,
  onClose,
}: {
  surveySlug: string;
  onClose: () => void;
}) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  // The spinner's condition needs `isError` too: after a failed request `thankYou` can stay
  // undefined, and the spinner would never go away.
  const { data: thankYou, isError } = useSurveyThankYouData(surveySlug);
  return (
    <View style={styles.page}>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {!thankYou && !isError && <Spinner color={tokens.PRIMARY.REGULAR} />}
        {thankYou?.imageUrl ? (
          <Image source={thankYou.imageUrl} width={296} height={324} resizeMode="contain" alt="" />
        ) : null}
        {thankYou && <SurveyQuestionsHeader title={thankYou.title} subTitle={thankYou.subtitle} />}
      </ScrollView>
      <Button fullWidth type="outlined" label={t('CLOSE')} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 20 },
  scroller: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, paddingTop: 24 },
});
