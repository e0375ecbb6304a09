import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { View } from 'react-native';

export function SectionSeparator() {
  const { tokens } = useTheme();
  return <View style={{ height: 8, backgroundColor: tokens.BACKGROUND.LIGHTER }} />;
}
