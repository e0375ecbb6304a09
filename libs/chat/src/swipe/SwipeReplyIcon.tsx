import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** The reply icon that becomes visible behind a message bubble while the user swipes it. */
export function SwipeReplyIcon() {
  const { tokens } = useTheme();
  return (
    <View style={[styles.iconCircle, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
      <Icon name="Reply" size={16} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

export const styles = StyleSheet.create({
  iconPosition: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 12,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  iconCircle: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 },
});
