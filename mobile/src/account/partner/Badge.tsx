import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

export function Badge({ icon }: { icon: 'Partner' | 'Checked' }) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.circle, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
      <Icon name={icon} size={28} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56, borderRadius: 28 },
});
