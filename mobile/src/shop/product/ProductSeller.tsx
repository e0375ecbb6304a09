/*
 * Lays out a seller's name below a heading that consists of a store icon and a title. Web and
 * native get separate text styles, which share their fonts and differ in how the line height is
 * written.
 */
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { AdaptiveText } from '@mirvela/ui/src/media/AdaptiveText';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { name: string; title: string; iconSize: number };

export function ProductSeller({ name, title, iconSize }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={styles.container}>
      <View style={styles.heading}>
        <Icon name="Store" size={iconSize} color={tokens.PRIMARY.REGULAR} />
        <AdaptiveText as="span" webStyle={{ ...TITLE_FONT, lineHeight: '24px' }} nativeStyle={styles.title}>
          {title}
        </AdaptiveText>
      </View>
      <View style={{ paddingRight: iconSize + ICON_GAP }}>
        <AdaptiveText as="p" webStyle={{ ...NAME_FONT, lineHeight: '20px' }} nativeStyle={styles.name}>
          {name}
        </AdaptiveText>
      </View>
    </View>
  );
}

/**
 * Used both between icon and title and in the right padding of the name, so that the name lines up
 * with the title and not with the icon: an icon size of 20 gives 20 + 8 = 28.
 */
const ICON_GAP = 8;
/**
 * The line height isn't part of the shared fonts, because web needs a CSS length and native a
 * plain number.
 */
const TITLE_FONT = { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 };
const NAME_FONT = { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 12 };

const styles = StyleSheet.create({
  container: { gap: 6 },
  heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: ICON_GAP },
  title: { ...TITLE_FONT, lineHeight: 24, flexShrink: 1 },
  name: { ...NAME_FONT, lineHeight: 20 },
});
