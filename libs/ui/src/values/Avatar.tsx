import { Namespace, useLanguage } from '@mirvela/i18n';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import AVATAR from '../assets/images/Avatar.png';
import MAN_AVATAR from '../assets/images/ManAvatar.png';
import { ConfigurableOnlineBadge } from '../basics/OnlineBadge';
import { Press } from '../basics/Press';
import { Image } from '../media/Image';
import type { ImageProps } from '../media/imageProps';

type Props = Omit<ImageProps, 'source' | 'width' | 'height'> & {
  /** The URL of the picture. Without it, a default avatar is shown. */
  source?: string | null;
  /** Pass `true` if the default avatar should show a man. */
  isManAvatar?: boolean;
  size?: number;
  /** `width` and `height` work only together, and only without `size`. */
  width?: number;
  height?: number;
  rounded?: boolean;
  isOnline?: boolean;
  onPress?: PressableProps['onPress'];
  containerStyle?: StyleProp<ViewStyle>;
};

export function Avatar({
  source,
  isManAvatar: usesMaleDefaultAvatar = false,
  size,
  width,
  height,
  rounded: isCircle = true,
  isOnline = false,
  onPress,
  style,
  containerStyle,
  ...props
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const pictureSize =
    !size && width && height ? { width, height } : { width: size || 50, height: size || 50 };
  const picture = (
    <Image
      resizeMode="contain"
      {...props}
      source={source || (usesMaleDefaultAvatar ? MAN_AVATAR : AVATAR)}
      style={[pictureSize, { borderRadius: isCircle ? pictureSize.width / 2 : 0 }, style]}
    />
  );
  // The container can be wider than the picture. This view keeps the online badge at the picture's corner.
  const content = isOnline ? (
    <View style={{ width: pictureSize.width }}>
      {picture}
      <ConfigurableOnlineBadge hasSlowAnimation size={14} top={2} right={2} />
    </View>
  ) : (
    picture
  );
  const accessibilityLabel = props['aria-label'] ?? (props.alt || t('PROFILE'));
  if (!onPress) return <View style={containerStyle}>{content}</View>;
  return (
    <Press fadeOnPress role="button" aria-label={accessibilityLabel} style={containerStyle} onPress={onPress}>
      {content}
    </Press>
  );
}
