/*
 * Shows the link of a slide as a pill at the bottom of the story. `StoryFace` renders it for
 * neighbouring stories too, and `isCurrent` tells the bar whether to be visible.
 */
import type { StoryContext } from '@mirvela/data/src/stories/types';
import { getLinkUrl } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

type Props = { link: StoryContext['link']; isCurrent: boolean; onPress: () => void };

/** The link of a slide. If a slide has none, `link` is missing or an empty object. */
export function StoryLinkPill({ link, isCurrent, onPress }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // An empty object is truthy, so `!link` alone would let it through and show a pill without a
  // target. This return must stay below the hooks, because React needs the same hooks in each
  // render.
  if (!link || Object.keys(link).length === 0) return null;
  return (
    <BottomBar isVisible={isCurrent} style={styles.row}>
      <Press fadeOnPress role="link" style={styles.pill} href={getLinkUrl(link)} onPress={onPress}>
        <Icon name="Link" size={20} color={tokens.TEXT.DARK} />
        <Text numberOfLines={1} style={styles.title}>
          {link.title ?? ''}
        </Text>
      </Press>
    </BottomBar>
  );
}

/**
 * `row-reverse` puts the icon to the right of the title. `flexShrink` lets a long title be cut off
 * within `maxWidth`. `box-none` lets touches beside the pill reach the tap zones.
 */
const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    row: {
      position: 'absolute',
      right: 10,
      bottom: 0,
      left: 10,
      paddingBottom: 32,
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
