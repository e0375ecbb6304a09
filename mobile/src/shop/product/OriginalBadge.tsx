/*
 * Draws a pill with a title and a check icon. The two exported components differ just in where
 * they look up the title; both hand it to `Badge`, which owns the layout and colours, so a change
 * of style there reaches both.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

function Badge({ title }: { title: string }) {
  // Text and icon share the stronger shade, and the lighter one is the background.
  const { REGULAR, LIGHT } = useTheme().tokens.CYCLE.OVULATION;
  return (
    <View testID="originalBadge" style={[styles.badge, { backgroundColor: LIGHT }]}>
      <Text style={[styles.title, { color: REGULAR }]}>{title}</Text>
      <Icon name="CheckBadge" size={17} color={REGULAR} />
    </View>
  );
}

/** Marks a product that isn't an imitation. */
export function OriginalBadge() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.ORIGINAL_BADGE' });
  return <Badge title={t('TITLE')} />;
}

/** The same badge for other apps that import this component. It takes its text from the shared translations. */
export function SharedOriginalBadge() {
  // Namespace and key both differ from those of `OriginalBadge`, so the two titles are separate
  // entries.
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.ORIGINAL_BADGE',
  });
  return <Badge title={t('TITLE')} />;
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    minHeight: 24,
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 30,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
});
