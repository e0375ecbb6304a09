import {
  Camera,
  type CameraRef,
  Map as Library,
  type MapRef,
  TransformRequestManager,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TILE_API_KEY, TILE_API_KEY_MATCH, TILE_MAP_STYLE_URL } from './constants';
import type { MapViewProps } from './mapProps';

TransformRequestManager.addHeader({
  id: 'key',
  match: TILE_API_KEY_MATCH,
  name: 'x-api-key',
  value: TILE_API_KEY,
});

/** The map on phones. North stays up. */
export function MapView({ ref, children, center, zoom, label, onLoad, onTouch, onHold }: MapViewProps) {
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const isLoaded = useRef(false);
  const isHeld = useRef(false);
  const hold = (next: boolean) => {
    if (next !== isHeld.current) onHold(next);
    isHeld.current = next;
  };

  useImperativeHandle(ref, () => ({
    moveTo({ center: to, zoom: level }) {
      if (to) camera.current?.jumpTo({ center: [to.lng, to.lat], zoom: level });
      else if (level !== undefined) camera.current?.zoomTo(level);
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
        onTouch();
        hold(true);
      }}
      onTouchEnd={({ nativeEvent }) => nativeEvent.touches.length === 0 && hold(false)}
      onTouchCancel={() => hold(false)}
    >
      <Library
        ref={map}
        aria-label={label}
        style={StyleSheet.absoluteFill}
        // The other kind stays behind while the map slides in.
        androidView="texture"
        mapStyle={TILE_MAP_STYLE_URL}
        attribution={false}
        logo={false}
        compass={false}
        touchRotate={false}
        touchPitch={false}
        // The system may keep the end of a touch to itself.
        onRegionDidChange={({ nativeEvent }) => nativeEvent.userInteraction && hold(false)}
        onLayout={() => {
          // A keyboard or a turned phone lays it out again.
          if (!isLoaded.current) onLoad();
          isLoaded.current = true;
        }}
      >
        <Camera
          ref={camera}
          initialViewState={{ zoom, ...(center && { center: [center.lng, center.lat] }) }}
        />
        {children}
      </Library>
    </View>
  );
}
