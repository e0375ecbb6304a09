/*
 * Shows three icons, one of them with a press handler that does nothing, and a text that mixes
 * digits with Persian letters.
 */
import { Icon, Text, ThemeProvider } from '@mirvela/ui';
import { ScrollView, View } from 'react-native';

export default function Artwork() {
  return (
    <ThemeProvider>
      <ScrollView>
        <View style={{ flexDirection: 'row', gap: 8, padding: 16 }}>
          <Icon name="ArrowBack" />
          <Icon name="Heart" onPress={() => undefined} />
          <Icon name="Star" />
        </View>
        <Text>0123456789 میرولا</Text>
      </ScrollView>
    </ThemeProvider>
  );
}
