/*
 * Assembles the artwork page: a bar with the icon search and the name toggle, a theme switch, and
 * a scrolling area that shows everything in both themes. The switch changes the theme of the page
 * around the comparison, while the two halves keep theirs. Typing hides fonts, colours and
 * pictures, which leaves only the matching icons. The search text is used twice, directly for the
 * field and deferred for the icon list.
 */
import { CheckBox } from '@mirvela/ui/src/choice/CheckBox';
import { Switch } from '@mirvela/ui/src/choice/Switch';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { ThemePreference } from '@mirvela/ui/src/theme/preference';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useDeferredValue, useState } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { BothThemes } from './BothThemes';
import { Colours } from './Colours';
import { FontWeights } from './FontWeights';
import { Icons } from './Icons';
import { Pictures } from './Pictures';

/**
 * Built once at module level. The order of `ThemePreference` decides the order of the switch, and
 * `initial` below is an index into this array.
 */
const themeOptions = Object.entries(ThemePreference).map(([label, value]) => ({ label, value }));

/**
 * Must render below `ThemeProvider`, because it reads the preference and `setTheme` from the
 * context. That is why it is separate from `Artwork`.
 */
function Page() {
  const { tokens, preference, setTheme } = useTheme();
  // Holds the text as typed. The other sections test this value, so they disappear with the first
  // character, even while the icon list still shows the result for the previous text.
  const [search, setSearch] = useState('');
  // Kept here rather than in `Icons`, so that one check box controls the labels in both halves.
  const [showNames, setShowNames] = useState(true);
  // Rendering more than a thousand icons is slow. Deferring it keeps the search field responsive.
  const deferredSearch = useDeferredValue<string | undefined>(search, undefined);
  return (
    <View role="main" style={{ flex: 1, backgroundColor: tokens.BACKGROUND.CANVAS }}>
      <View style={styles.bar}>
        <Text role="heading" aria-level={1}>
          Artwork
        </Text>
        <TextInput
          aria-label="Search icons"
          placeholder="Search icons"
          placeholderTextColor={tokens.TEXT.REGULAR}
          value={search}
          onChangeText={setSearch}
          style={[styles.search, { color: tokens.TEXT.DARK, borderColor: tokens.BORDER.LIGHTER }]}
        />
        <CheckBox
          item={{ label: 'Names' }}
          selected={showNames}
          onSelect={() => setShowNames(!showNames)}
          style={styles.names}
        />
      </View>
      <Switch
        options={themeOptions}
        initial={themeOptions.findIndex(({ value }) => value === preference)}
        onPress={setTheme}
      />
      <ScrollView tabIndex={0}>
        <BothThemes>
          {!search && (
            <>
              <FontWeights />
              <Colours />
              <Pictures />
            </>
          )}
          {deferredSearch !== undefined && <Icons search={deferredSearch} showNames={showNames} />}
        </BothThemes>
      </ScrollView>
    </View>
  );
}

/**
 * Supplies the context that `Page` needs; a component cannot read a provider that it renders
 * itself.
 */
export default function Artwork() {
  return (
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  names: { flexGrow: 0, paddingVertical: 0 },
  search: {
    flex: 1,
    height: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    fontFamily: FONTS.PERSIAN.REGULAR,
  },
});
