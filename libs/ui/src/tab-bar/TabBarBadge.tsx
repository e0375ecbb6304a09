/*
 * Draws one pill over a tab's icon from the fields of a server badge, which `BottomTabBar` spreads
 * into the props.
 */
import type { NavigationBadge } from '@mirvela/data/src/frame/badges';
import { StyleSheet, View } from 'react-native';
import { Image } from '../media/Image';
import { FONTS } from '../theme/fonts';
import { MaxTextScaleContext } from '../theme/MaxTextScaleContext';
import { Text } from '../theme/Text';

/** A badge from the server on a tab's icon. It shows a short text or a picture. */
export function TabBarBadge({ type, text, textColor, backgroundColor, icon }: NavigationBadge) {
  // Every type other than 'textual' takes the picture branch and is drawn from `icon`.
  const isText = type === 'textual';
  return (
    <View style={[styles.badge, isText ? styles.textPadding : styles.iconPadding, { backgroundColor }]}>
      {isText ? (
        <MaxTextScaleContext value={1}>
          <Text style={[styles.text, { color: textColor }]}>{text}</Text>
        </MaxTextScaleContext>
      ) : (
        <Image width={16} height={16} backgroundColor="transparent" source={icon} />
      )}
    </View>
  );
}

/**
 * The height is fixed and equals the text's line height, so the text above is kept at scale 1. A
 * picture takes 16 + 2 * 2 = 20, so the minimum width of 24 applies; a long text widens the pill.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -1,
    left: '50%',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 24,
    height: 16,
    borderRadius: 16,
    overflow: 'hidden',
  },
  textPadding: { paddingHorizontal: 4 },
  iconPadding: { paddingHorizontal: 2 },
  text: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 10, lineHeight: 16 },
});
