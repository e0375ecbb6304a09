import { Namespace, useLanguage } from '@mirvela/i18n';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import AVATAR from '../assets/images/Avatar.png';
import MAN_AVATAR from '../assets/images/ManAvatar.png';
import { OnlineIndicator } from '../basics/OnlineBadge';
import { Press } from '../basics/Press';
import { Image } from '../media/Image';
import type { ImageProps } from '../media/imageProps';

type Props = Omit<ImageProps, 'source' | 'width' | 'height'> & {
  /** The address of a picture. Without one there is a drawn face. */
  source?: string | null;
  isManAvatar?: boolean;
  size?: number;
  /** Only together, and where there is no `size`. */
  width?: number;
  height?: number;
  rounded?: boolean;
  isOnline?: boolean;
  onPress?: PressableProps['onPress'];
  containerStyle?: StyleProp<ViewStyle>;
};

export function Avatar({
  source,
  isManAvatar = false,
  size,
  width,
  height,
  rounded = true,
  isOnline = false,
  onPress,
  style,
  containerStyle,
  ...props
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const box = !size && width && height ? { width, height } : { width: size || 50, height: size || 50 };
  const picture = (
    <Image
      resizeMode="contain"
      {...props}
      source={source || (isManAvatar ? MAN_AVATAR : AVATAR)}
      style={[box, { borderRadius: rounded ? box.width / 2 : 0 }, style]}
    />
  );
  // What holds the avatar may be wider than its picture.
  const content = isOnline ? (
    <View style={{ width: box.width }}>
      {picture}
      <OnlineIndicator isSubtle size={14} top={2} right={2} />
    </View>
  ) : (
    picture
  );
  const name = props['aria-label'] ?? (props.alt || t('PROFILE'));
  if (!onPress) return <View style={containerStyle}>{content}</View>;
  return (
    <Press fadeOnPress role="button" aria-label={name} style={containerStyle} onPress={onPress}>
      {content}
    </Press>
  );
}
