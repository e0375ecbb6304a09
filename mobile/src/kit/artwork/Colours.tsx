/*
 * Draws a labelled swatch for each colour in the tokens of the nearest theme, after flattening the
 * nested token object into pairs of name and colour.
 */
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ThemeTokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type ColourTree = { [name: string]: string | ColourTree };

/**
 * Recurses until it meets a string, passing the parent names along in `path`. `{ BACKGROUND: {
 * CANVAS: c } }` gives `['BACKGROUND CANVAS', c]`, while the top-level `DIVIDER` keeps its bare
 * name. The full path also serves as the React key.
 */
const flattenColours = (tree: ColourTree, path = ''): [string, string][] =>
  Object.entries(tree).flatMap(([name, value]) =>
    typeof value === 'string'
      ? [[`${path}${name}`, value] as [string, string]]
      : flattenColours(value, `${path}${name} `),
  );

export function Colours() {
  // The border uses `DIVIDER` because a swatch such as `BACKGROUND CANVAS` would otherwise vanish
  // against a canvas of the same colour.
  const { tokens } = useTheme();
  return (
    <View testID="colours" style={styles.colours}>
      {flattenColours(tokens satisfies ThemeTokens).map(([name, colour]) => (
        <View key={name} style={styles.role}>
          <View style={[styles.swatch, { backgroundColor: colour, borderColor: tokens.DIVIDER }]} />
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  colours: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  role: { flexDirection: 'row', alignItems: 'center', gap: 8, width: 165 },
  swatch: { width: 28, height: 28, borderRadius: 8, borderWidth: 1 },
  name: { flex: 1, fontSize: 10, textAlign: 'left', writingDirection: 'ltr' },
});
