/*
 * Renders one category as a pressable tile with an optional icon above a name of one line. The
 * icon isn't a prop: it is looked up in the category's metadata.
 */
import { useMetadata } from '@mirvela/shop/src/metadata';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

type Props = {
  name: string;
  /**
   * Key and value pairs from which `useMetadata` reads the icon. Without an icon, the tile shows
   * just the name.
   */
  metadata: { key: string; value: string }[];
  href?: string;
  onPress: () => void;
};

export function CategoryTile({ name, metadata, href, onPress }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { icon } = useMetadata(metadata);
  return (
    <Press fadeOnPress disableHitSlop role="link" style={styles.tile} href={href} onPress={onPress}>
      {!!icon && (
        <Image alt="" source={icon} width={24} height={24} uriProps={{ color: tokens.PRIMARY.REGULAR }} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Press>
  );
}

/**
 * The basis of 40% is what puts two tiles in a row: two take 80% and leave room for the gap, while
 * a third would need 120% and wraps. `flexGrow` then fills the rest.
 */
const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    tile: {
      // Two tiles share a row. If the last row has only one tile, it takes the full width.
      flexGrow: 1,
      flexBasis: '40%',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      minHeight: 104,
      borderRadius: 8,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    name: { width: '80%', fontSize: 12, lineHeight: 20, textAlign: 'center' },
  }),
);
