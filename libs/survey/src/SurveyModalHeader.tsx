/*
 * Shows the modal's title and a close icon in one row with a divider beneath. Pressing the icon
 * only calls `onClosePress`, so the caller has to do the closing. The icon has no visible text and
 * therefore needs its translated `aria-label`.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

// React Native's types don't have `aria-level`, which only browsers use. Spreading it avoids a type error.
const headingLevelProps = { 'aria-level': 1 };

export function SurveyModalHeader({ onClosePress }: { onClosePress: () => void }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const { tokens } = useTheme();
  return (
    <View style={{ backgroundColor: tokens.BACKGROUND.WHITE }}>
      <View style={styles.row}>
        <Text role="heading" {...headingLevelProps} style={styles.title}>
          {t('MODAL_TITLE')}
        </Text>
        <Icon name="Close" aria-label={t('CLOSE')} onPress={onClosePress} />
      </View>
      <Divider />
    </View>
  );
}

/**
 * In a left-to-right layout, `row-reverse` puts the title, which is the first child, at the right
 * and the icon at the left. `minHeight` instead of `height` lets the row grow if the title needs
 * more space.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
