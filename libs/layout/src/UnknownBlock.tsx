/*
 * Stands in for a section whose type has no block: development builds get a coloured box with the
 * type's name in it, and other builds render nothing. The box and the effect use the same warning
 * text.
 */
import { isDev } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

/** A placeholder for a section type that this version of the app doesn't support. Only development builds show it. */
export function UnknownBlock({ sectionType }: { sectionType: string }) {
  // Both hooks have to stay above the early return, because React needs the same hooks in the same
  // order on each render.
  const { tokens } = useTheme();
  const warning = `Warning: Unknown block type "${sectionType}"`;
  // With the text as the dependency, a re-render with the same section type doesn't run the effect
  // again.
  useEffect(() => {
    if (!isDev) console.warn(warning);
  }, [warning]);
  if (!isDev) return null;
  return (
    <View style={[styles.box, { backgroundColor: tokens.BACKGROUND.REGULAR }]}>
      <Text style={[styles.warningText, { color: tokens.SEMANTIC.ERROR.REGULAR }]}>{warning}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 100,
    justifyContent: 'center',
    marginVertical: 18,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    borderRadius: 8,
  },
  warningText: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
});
