import { StyleSheet, View } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';

type Props = { status?: string; backgroundColor?: string; textColor?: string };

export function StatusBadge({ status, backgroundColor, textColor }: Props) {
  return (
    <View style={[styles.box, { backgroundColor }]}>
      <Text style={[styles.text, textColor ? { color: textColor } : undefined]}>{status}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignSelf: 'flex-start', paddingHorizontal: 8, borderRadius: 4 },
  text: { fontFamily: FONTS.PERSIAN.BOLD },
});
