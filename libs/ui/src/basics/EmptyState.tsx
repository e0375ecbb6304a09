/*
 * Centres a picture above an optional text in a column that grows to fill its parent, with `size`
 * setting the picture's width, the text's font size and the gap between them.
 */
import { StyleSheet, View } from 'react-native';
import { Empty } from '../artwork/Empty';
import { PartnerEmpty } from '../artwork/PartnerEmpty';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { emptyStateFocusProps } from './focusProps';

type Props = { text?: string; size?: 'large' | 'small' };

/** A picture and a text for a list or page without content. */
export function EmptyState({ text, size = 'large' }: Props) {
  const { projectName } = useTheme();
  // Chosen on each render from the theme's project, so callers don't pass a picture.
  const Picture = projectName === 'partner' ? PartnerEmpty : Empty;
  return (
    <View style={styles.column}>
      <Picture size={size === 'large' ? 180 : 100} />
      {text ? (
        <Text {...emptyStateFocusProps} style={[styles.text, styles[size]]}>
          {text}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * `large` and `small` must match the values of `size`, because `styles[size]` looks them up.
 */
const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  text: { marginHorizontal: 16, textAlign: 'center' },
  large: { marginTop: 24, fontSize: 16 },
  small: { marginTop: 16, fontSize: 14 },
});
