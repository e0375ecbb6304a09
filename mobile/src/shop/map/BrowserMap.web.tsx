import 'maplibre-gl/dist/maplibre-gl.css';
import { captureSentryException } from '@mirvela/telemetry';
import { Map as MapLibreMap, setWorkerUrl } from 'maplibre-gl';
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { API_KEY_URL_PATTERN, TILE_API_KEY, TILE_MAP_STYLE_URL } from './constants';
import { listenForMapPresses } from './listenForMapPresses';
import { MapContext } from './MapContext';
import type { MapViewProps } from './mapProps';

setWorkerUrl(new URL(workerUrl, window.location.href).href);

/** Zooms around the center of the map. Otherwise zooming would move another point under the pin. */
const ZOOM_AROUND_CENTER = { around: 'center' } as const;

const createMapRequest = (url: string) => ({
  url,
  headers: API_KEY_URL_PATTERN.test(url) ? { 'x-api-key': TILE_API_KEY } : undefined,
});

/** The map in a browser. Calls `onError` if the browser can't draw it, for example because it has no WebGL. */
export function BrowserMap({
  ref,
  children,
  initialCenter,
  initialZoom,
  accessibilityLabel,
  onLoad,
  onError,
  onInteraction,
  onMapPressedChange,
}: MapViewProps) {
  const containerRef = useRef<View>(null);
  const [map, setMap] = useState<MapLibreMap>();

  useImperativeHandle(
    ref,
    () => ({
      // Jump without an animation. An animation would load the map tiles of every zoom level on the way.
      moveTo: (camera) => void map?.jumpTo(camera),
      async getCenter() {
        // Stop the map if it's still gliding. Otherwise the user would get another point than the one on the screen.
        const { lat, lng } = map?.stop().getCenter() ?? {};
        return lat === undefined || lng === undefined ? undefined : { lat, lng };
      },
      getZoom: async () => map?.getZoom(),
    }),
    [map],
  );

  const createMap = useEffectEvent(
    (container: HTMLElement) =>
      new MapLibreMap({
        container,
        center: initialCenter,
        zoom: initialZoom,
        style: TILE_MAP_STYLE_URL,
        transformRequest: createMapRequest,
        locale: { 'Map.Title': accessibilityLabel },
        attributionControl: false,
        scrollZoom: ZOOM_AROUND_CENTER,
        touchZoomRotate: ZOOM_AROUND_CENTER,
        dragRotate: false,
        touchPitch: false,
      }),
  );
  const handleInteraction = useEffectEvent(onInteraction);
  const handlePressedChange = useEffectEvent(onMapPressedChange);
  const handleError = useEffectEvent(() => onError?.());
  useEffect(() => {
    const container = containerRef.current as unknown as HTMLElement;
    let newMap: MapLibreMap;
    try {
      newMap = createMap(container);
    } catch (error) {
      captureSentryException(error);
      handleError();
      return;
    }
    newMap.touchZoomRotate.disableRotation();
    newMap.keyboard.disableRotation();
    setMap(newMap);
    const stopListening = listenForMapPresses(container, {
      onInteraction: () => handleInteraction(),
      onMapPressedChange: (isPressed) => handlePressedChange(isPressed),
    });
    return () => {
      stopListening();
      // This also releases the WebGL context. Browsers allow only a few of them at the same time.
      newMap.remove();
    };
  }, []);

  const handleLoad = useEffectEvent(onLoad);
  useEffect(() => {
    if (map) handleLoad();
  }, [map]);

  return (
    <View style={styles.map}>
      <View ref={containerRef} style={styles.container} />
      {map && <MapContext value={map}>{children}</MapContext>}
    </View>
  );
}

const styles = StyleSheet.create({
  map: StyleSheet.absoluteFill,
  // Set no `position` here, because the style sheet of MapLibre sets it.
  container: { width: '100%', height: '100%' },
});
