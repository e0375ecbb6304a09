import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { View } from 'react-native';

/** Parts the sections of a doctor's page. */
export function Gap() {
  const { tokens } = useTheme();
  return <View style={{ height: 8, backgroundColor: tokens.BACKGROUND.LIGHTER }} />;
}
