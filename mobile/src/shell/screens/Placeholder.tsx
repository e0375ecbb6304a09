import { Text } from '@mirvela/ui/src/theme/Text';
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

/** Stands in for a screen that is not built yet: its name and what it was opened with. */
export function Placeholder() {
  const { name, params } = useRoute();
  return (
    <View style={styles.page}>
      <Text role="heading">{name}</Text>
      {Object.entries(params ?? {}).map(([key, value]) => (
        <Text key={key}>{`${key}: ${value}`}</Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
});
