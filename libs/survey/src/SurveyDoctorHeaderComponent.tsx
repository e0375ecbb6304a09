/*
 * Shows a doctor's photo beside a column with the name and the category. All content comes from
 * the `data` prop, and the component keeps no state.
 */
import { joinTexts } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * Each field is optional. Without a photo, or with an empty string, the image is left out and the
 * text column takes its place at the start of the row.
 */
export type SurveyDoctorHeaderData = {
  doctorWaistUpPhoto?: string;
  doctorFirstName?: string;
  doctorLastName?: string;
  categoryName?: string;
};

export function SurveyDoctorHeaderComponent({ data }: { data: SurveyDoctorHeaderData }) {
  const { tokens } = useTheme();
  const { doctorWaistUpPhoto: photo, doctorFirstName, doctorLastName, categoryName } = data;
  return (
    <View style={styles.row}>
      {photo ? <Image source={photo} width={98} height={122} backgroundColor="transparent" alt="" /> : null}
      <View style={styles.textColumn}>
        <Text style={styles.name}>{joinTexts(doctorFirstName, doctorLastName)}</Text>
        <Text style={[styles.category, { color: tokens.TEXT.REGULAR }]}>{categoryName}</Text>
      </View>
    </View>
  );
}

/**
 * The fixed height leaves 14 above and below the photo (150 - 122 = 28) and keeps the row equally
 * high without one. `flexShrink` lets long names wrap beside the photo.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 16,
    height: 150,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  textColumn: { flexShrink: 1, gap: 4 },
  name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  category: { fontSize: 10 },
});
