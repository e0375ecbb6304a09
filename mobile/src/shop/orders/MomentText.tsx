/*
 * Shows a day, followed by a divider and the hours if there are any.
 */
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import type { Moment } from './model';

/**
 * Missing and empty hours are treated alike: `!!` makes both `false`, so no divider is left
 * standing alone.
 */
export const MomentText = ({ day, hours }: Moment) => (
  <View style={styles.row}>
    <Text style={styles.text}>{day}</Text>
    {!!hours && (
      <>
        <Divider vertical style={styles.divider} />
        <Text style={styles.text}>{hours}</Text>
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  text: { fontSize: 12, lineHeight: 20 },
  divider: { alignSelf: 'center', height: 12 },
});
