import { Text } from '@mirvela/ui/src/theme/Text';
import type { Tokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Roles = { [name: string]: string | Roles };

const rolesOf = (roles: Roles, path = ''): [string, string][] =>
  Object.entries(roles).flatMap(([name, role]) =>
    typeof role === 'string'
      ? [[`${path}${name}`, role] as [string, string]]
      : rolesOf(role, `${path}${name} `),
  );

/** Every colour role of the theme. */
export function Colours() {
  const { tokens } = useTheme();
  return (
    <View testID="colours" style={styles.colours}>
      {rolesOf(tokens satisfies Tokens).map(([name, colour]) => (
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
