/*
 * Draws the map on phones with MapLibre and gives `Map` a small handle to move it and to read its
 * center and zoom. Touches are caught by a view around the map, which reports each new touch and
 * whether the map is pressed. The refs keep this state without rendering again.
 */
import {
  Camera,
  type CameraRef,
  Map as MapLibreMap,
  type MapRef,
  TransformRequestManager,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { API_KEY_URL_PATTERN, TILE_API_KEY, TILE_MAP_STYLE_URL } from './constants';
import type { MapViewProps } from './mapProps';

// Runs once when this module loads, before a map can request its style. Only URLs that match the
// pattern get the header.
TransformRequestManager.addHeader({
  id: 'key',
  match: API_KEY_URL_PATTERN,
  name: 'x-api-key',
  value: TILE_API_KEY,
});

export function MapView({
  ref,
  children,
  initialCenter,
  initialZoom,
  accessibilityLabel,
  onLoad,
  onInteraction,
  onMapPressedChange,
}: MapViewProps) {
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const isLoaded = useRef(false);
  // True from the first finger down until the last one is lifted. With two fingers, the second one
  // changes nothing, and lifting the first leaves one touch, so the release is reported only after
  // the second.
  const isPressed = useRef(false);
  // Reports only changes. A touch can end twice, through its own event and when the map stops
  // moving, but the parent hears of it once.
  const setPressed = (newIsPressed: boolean) => {
    if (newIsPressed !== isPressed.current) onMapPressedChange(newIsPressed);
    isPressed.current = newIsPressed;
  };

  useImperativeHandle(ref, () => ({
    moveTo({ center: point, zoom: zoomLevel }) {
      // MapLibre expects the longitude first. Center and zoom go into one jump, while a zoom alone
      // keeps the center.
      if (point) camera.current?.jumpTo({ center: [point.lng, point.lat], zoom: zoomLevel });
      else if (zoomLevel !== undefined) camera.current?.zoomTo(zoomLevel);
    },
    async getCenter() {
      // Without a map, the empty array leaves both values undefined, so the caller gets no point.
      const [lng, lat] = (await map.current?.getCenter()) ?? [];
      return lat === undefined || lng === undefined ? undefined : { lat, lng };
    },
    getZoom: async () => map.current?.getZoom(),
  }));

  return (
    <View
      style={StyleSheet.absoluteFill}
      onTouchStart={() => {
        // Called for each finger, unlike the press, so that every new touch outdates a requested
        // device position.
        onInteraction();
        setPressed(true);
      }}
      onTouchEnd={({ nativeEvent }) => nativeEvent.touches.length === 0 && setPressed(false)}
      onTouchCancel={() => setPressed(false)}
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
        // Sometimes the system doesn't report the end of a touch. So treat it as ended when the map stops moving.
        onRegionDidChange={({ nativeEvent }) => nativeEvent.userInteraction && setPressed(false)}
        onLayout={() => {
          // The layout changes again when the keyboard opens or the phone is rotated. Call `onLoad` only once.
          if (!isLoaded.current) onLoad();
          isLoaded.current = true;
        }}
      >
        <Camera
          ref={camera}
          initialViewState={{
            zoom: initialZoom,
            ...(initialCenter && { center: [initialCenter.lng, initialCenter.lat] }),
          }}
        />
        {children}
      </MapLibreMap>
    </View>
  );
}
