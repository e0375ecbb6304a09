import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { View } from 'react-native';

/** Shows all font weights. The text contains Latin digits, to check that the font draws them as Persian digits. */
export const FontWeights = () => (
  <View testID="type">
    {Object.entries(FONTS.PERSIAN).map(([weight, fontFamily]) => (
      <Text key={weight} testID={weight} style={{ fontFamily, fontSize: 18 }}>
        میرولا همراه توست 0123456789
      </Text>
    ))}
  </View>
);
