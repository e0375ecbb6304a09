import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  title: string;
  color: string;
  /** The background picture. */
  image: string;
  href?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

export const Banner = ({ title, color, image, href, onPress, style }: Props) => (
  <Press fadeOnPress role="link" style={[styles.banner, style]} href={href} onPress={onPress}>
    <Image alt="" source={image} resizeMode="cover" style={styles.image} />
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.title, { color }]}>
        {title}
      </Text>
      <Icon name="ArrowBack" color={color} />
    </View>
  </Press>
);

const styles = StyleSheet.create({
  banner: { height: 40, marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 22, borderRadius: 8 },
  image: { ...StyleSheet.absoluteFill, borderRadius: 8 },
  row: { flex: 1, flexDirection: 'row-reverse', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
