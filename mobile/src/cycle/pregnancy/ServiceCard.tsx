/*
 * Renders a pressable card with an icon, a title and a text that leads to a tab of the app. The
 * caller chooses the tab and the icon, while the texts come from the translations.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, type TabName } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/**
 * `name` is also a part of the translation keys: 'SHOP' reads SHOP.TITLE and SHOP.TEXT below the
 * prefix. A new name therefore needs both texts.
 */
type Props = { name: 'SHOP' | 'TELEHEALTH'; icon: string; tab: TabName };

export function ServiceCard({ name, icon, tab }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PREGNANCY.CARD' });
  const styles = getStyles(tokens);
  // At a width of 319 the title shrinks from 14 to 12 and the text from 12 to 10. At 320 both keep
  // their normal size.
  const isNarrow = useWindowDimensions().width < 320;
  // The link address and the press handler use the same `tab`, so both lead to the same place.
  return (
    <Press fadeOnPress role="link" href={getScreenUrl(tab)} onPress={() => goTo(tab)} style={styles.card}>
      <View style={styles.icon}>
        <Icon name={icon} size={24} color={tokens.PRIMARY.REGULAR} />
      </View>
      <Text style={[styles.title, isNarrow && styles.smallTitle]}>{t(`${name}.TITLE`)}</Text>
      <Text style={[styles.text, isNarrow && styles.smallText]}>{t(`${name}.TEXT`)}</Text>
    </Press>
  );
}

/**
 * `flex: 1` lets neighbouring cards share the row equally, and a single card fills it. The small
 * styles change only the font size, so they must come after the normal ones.
 */
const getStyles = themed(({ BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      flex: 1,
      alignItems: 'center',
      padding: 16,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
    },
    icon: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 32,
      height: 32,
      borderRadius: 16,
      backgroundColor: PRIMARY.LIGHT,
    },
    title: {
      marginTop: 8,
      fontFamily: FONTS.PERSIAN.BOLD,
      fontSize: 14,
      lineHeight: 22,
      textAlign: 'center',
    },
    text: { marginTop: 4, fontSize: 12, lineHeight: 20, color: TEXT.REGULAR, textAlign: 'center' },
    smallTitle: { fontSize: 12 },
    smallText: { fontSize: 10 },
  }),
);
