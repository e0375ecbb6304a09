import type { StoryContext } from '@mirvela/data/src/stories/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { link: StoryContext['link']; onPress: () => void };

/** Leads from a slide to what it speaks of. Slides without a link have none. */
export function StoryLinkPill({ link, onPress }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  if (!link || Object.keys(link).length === 0) return null;
  return (
    <View style={styles.row}>
      <Press fades role="link" style={styles.pill} onPress={onPress}>
        <Icon name="Link" size={20} color={tokens.TEXT.DARK} />
        <Text numberOfLines={1} style={styles.title}>
          {link.title ?? ''}
        </Text>
      </Press>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    row: {
      position: 'absolute',
      right: 10,
      bottom: 32,
      left: 10,
      alignItems: 'center',
      pointerEvents: 'box-none',
    },
    pill: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      maxWidth: '100%',
      paddingHorizontal: 20,
      paddingVertical: 12,
      borderRadius: 48,
      backgroundColor: BACKGROUND.WHITE,
    },
    title: { flexShrink: 1, fontSize: 16 },
  }),
);
