/*
 * Draws the bar with the buttons for the next and the previous question. It keeps no state: the
 * parent controls it with `hasPrev` and `loading` and receives the presses through the two
 * callbacks. While `loading` is true, the previous button is disabled, so the user can't go back
 * during a request.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

type Props = { onNextPress: () => void; onPrevPress: () => void; hasPrev: boolean; loading: boolean };

export function SurveyModalFooter({ onNextPress, onPrevPress, hasPrev, loading }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const buttonProps = { size: 'large', style: styles.button, labelStyle: styles.label } as const;
  return (
    <BottomBar style={[styles.footer, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
      <Button {...buttonProps} label={t('NEXT')} loading={loading} onPress={onNextPress} />
      {hasPrev && (
        <Button {...buttonProps} type="text" label={t('PREV')} disabled={loading} onPress={onPrevPress} />
      )}
    </BottomBar>
  );
}

/**
 * `flexBasis: 0` with `flexGrow: 1` ignores the length of the labels: two buttons get equal
 * widths, and the next button fills the row when `hasPrev` is false.
 */
const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 12,
    height: 88,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  button: { flexGrow: 1, flexBasis: 0 },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
