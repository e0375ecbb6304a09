import {
  Camera,
  type CameraRef,
  Map as MapLibreMap,
  type MapRef,
  TransformRequestManager,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TILE_API_KEY, TILE_MAP_STYLE_URL, URLS_THAT_NEED_API_KEY } from './constants';
import type { MapViewProps } from './mapProps';

TransformRequestManager.addHeader({
  id: 'key',
  match: URLS_THAT_NEED_API_KEY,
  name: 'x-api-key',
  value: TILE_API_KEY,
});

export function MapView({
  ref,
  children,
  center,
  zoom,
  accessibilityLabel,
  onLoad,
  onInteraction,
  onMapHeldChange,
}: MapViewProps) {
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const isLoaded = useRef(false);
  const isHeld = useRef(false);
  const setHeld = (newIsHeld: boolean) => {
    if (newIsHeld !== isHeld.current) onMapHeldChange(newIsHeld);
    isHeld.current = newIsHeld;
  };

  useImperativeHandle(ref, () => ({
    moveTo({ center: point, zoom: zoomLevel }) {
      if (point) camera.current?.jumpTo({ center: [point.lng, point.lat], zoom: zoomLevel });
      else if (zoomLevel !== undefined) camera.current?.zoomTo(zoomLevel);
    },
    async getCenter() {
      const [lng, lat] = (await map.current?.getCenter()) ?? [];
      return lat === undefined || lng === undefined ? undefined : { lat, lng };
    },
    getZoom: async () => map.current?.getZoom(),
  }));

  return (
    <View
      style={StyleSheet.absoluteFill}
      onTouchStart={() => {
        onInteraction();
        setHeld(true);
      }}
      onTouchEnd={({ nativeEvent }) => nativeEvent.touches.length === 0 && setHeld(false)}
      onTouchCancel={() => setHeld(false)}
    >
      <MapLibreMap
        ref={map}
        aria-label={accessibilityLabel}
        style={StyleSheet.absoluteFill}
        // With the default "surface", the map wouldn't move with the modal while it slides in.
        androidView="texture"
        mapStyle={TILE_MAP_STYLE_URL}
        attribution={false}
        logo={false}
        compass={false}
        touchRotate={false}
        touchPitch={false}
        // The system may not report the end of a touch. When the map stops moving, the user has released it.
        onRegionDidChange={({ nativeEvent }) => nativeEvent.userInteraction && setHeld(false)}
        onLayout={() => {
          // The layout changes again when the keyboard opens or the phone is rotated. Call `onLoad` only once.
          if (!isLoaded.current) onLoad();
          isLoaded.current = true;
        }}
      >
        <Camera
          ref={camera}
          initialViewState={{ zoom, ...(center && { center: [center.lng, center.lat] }) }}
        />
        {children}
      </MapLibreMap>
    </View>
  );
}
