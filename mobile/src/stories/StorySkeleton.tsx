/*
 * Shows four placeholder tiles with the size and gap of the real ones, so the row keeps its
 * measures when the stories arrive.
 */
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';
import { TILE_GAP, useTileSize } from './useTileSize';

export function StorySkeleton() {
  const { tokens } = useTheme();
  const tile = useTileSize();
  return (
    <SkeletonContainer
      backgroundColor={tokens.DIVIDER}
      highlightColor={tokens.BACKGROUND.LIGHT}
      style={styles.row}
    >
      {[1, 2, 3, 4].map((tileNumber) => (
        <Skeleton key={tileNumber} style={[tile, styles.tile]} />
      ))}
    </SkeletonContainer>
  );
}

/**
 * In a left-to-right layout the tiles start at the right, and `overflow` cuts off those that don't
 * fit.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    gap: TILE_GAP,
    overflow: 'hidden',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  tile: { borderRadius: 6 },
});
