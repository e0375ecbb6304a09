import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { CONNECTED_PARTNER } from '@mirvela/ui/src/assets/images';
import { Image, useWindowDimensions } from 'react-native';

export function ConnectedPicture() {
  const size = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width) - 32;
  return (
    <Image source={CONNECTED_PARTNER} resizeMode="contain" style={{ width: size, height: size }} alt="" />
  );
}
