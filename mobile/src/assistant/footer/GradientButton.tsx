/*
 * Draws a pill whose gradient lies on the outer view, with a full-width button on top. A
 * transparent button lets the whole gradient through, and one in the canvas colour leaves only a
 * thin edge of it visible. `loading` and `onPress` go to the button unchanged.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { GradientText } from '../GradientText';
import { getGradientStyle } from '../getGradientStyle';

type Props = { label: string; isFilled?: boolean; loading?: boolean; onPress: () => void };

/** Button with a gradient: as its background if `isFilled`, otherwise only for its border and its label. */
export function GradientButton({ label, isFilled = false, ...buttonProps }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.pill, getGradientStyle(tokens)]}>
      {isFilled ? (
        <Button
          {...buttonProps}
          fullWidth
          label={label}
          labelStyle={styles.label}
          style={styles.transparent}
        />
      ) : (
        <Button
          {...buttonProps}
          type="text"
          fullWidth
          aria-label={label}
          label={
            <GradientText shrinkToFit style={styles.label}>
              {label}
            </GradientText>
          }
          style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
        />
      )}
    </View>
  );
}

/**
 * The padding of 1 is the visible border of the unfilled button and would vanish with 0. `flex: 1`
 * gives the buttons in a row equal widths.
 */
const styles = StyleSheet.create({
  pill: { flex: 1, padding: 1, borderRadius: 30 },
  transparent: { backgroundColor: 'transparent', borderColor: 'transparent' },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
