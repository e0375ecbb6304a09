/*
 * Lists the registered icons whose name contains the search text, each in several states and
 * sizes. The keys of `ICON_SOURCES` drive the list, so a newly registered icon appears without a
 * change here.
 */
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { ICON_SOURCES } from '@mirvela/ui/src/icons/names';
import { Text } from '@mirvela/ui/src/theme/Text';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * With the three states this makes nine icons per entry. One row needs 14 + 24 + 48 plus two gaps
 * of 12, which is 110 and fits the entry width of 118.
 */
const SIZES = [14, 24, 48];
const STATES = { plain: {}, noFill: { noFill: true }, disabled: { disabled: true } };

/**
 * Both props are primitives, so `memo` skips the entries that stay in the list when the search
 * text changes.
 */
const IconEntry = memo(function IconEntry({ name, showName }: { name: string; showName: boolean }) {
  // Differs from `name` when an icon reuses a drawing registered under another name; the label
  // then reads `name = drawing`.
  const drawing = ICON_SOURCES.get(name)?.drawingName;
  return (
    <View testID="icon" style={styles.entry}>
      {Object.entries(STATES).map(([state, props]) => (
        <View key={state} testID={state} style={styles.state}>
          {SIZES.map((size) => (
            <Icon key={size} name={name} size={size} {...props} />
          ))}
        </View>
      ))}
      {showName && (
        <Text testID="name" style={styles.name}>
          {name === drawing ? name : `${name} = ${drawing}`}
        </Text>
      )}
    </View>
  );
});

/**
 * Case is ignored on both sides, so "edit" finds `Edit`. An empty search matches every name.
 */
export const Icons = ({ search, showNames }: { search: string; showNames: boolean }) => (
  <View style={styles.icons}>
    {[...ICON_SOURCES.keys()]
      .filter((name) => name.toLowerCase().includes(search.toLowerCase()))
      .map((name) => (
        <IconEntry key={name} name={name} showName={showNames} />
      ))}
  </View>
);

const styles = StyleSheet.create({
  icons: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  entry: { width: 118, alignItems: 'center' },
  state: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { fontSize: 10, textAlign: 'center' },
});
