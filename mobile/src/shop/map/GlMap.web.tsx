import 'maplibre-gl/dist/maplibre-gl.css';
import { captureSentryException } from '@mirvela/telemetry';
import { type Map as Drawn, Map as Library, setWorkerUrl } from 'maplibre-gl';
import worker from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TILE_API_KEY, TILE_API_KEY_MATCH, TILE_MAP_STYLE_URL } from './constants';
import { listenForHold } from './listenForHold';
import { MapContext } from './MapContext';
import type { MapViewProps } from './mapProps';

setWorkerUrl(new URL(worker, window.location.href).href);

/** Zooming never moves the point beneath the pin. */
const AROUND_PIN = { around: 'center' } as const;

const withKey = (url: string) => ({
  url,
  headers: TILE_API_KEY_MATCH.test(url) ? { 'x-api-key': TILE_API_KEY } : undefined,
});

/** The map in a browser. North stays up, and zooming keeps its middle. */
export function GlMap({ ref, children, center, zoom, label, onLoad, onFail, onTouch, onHold }: MapViewProps) {
  const box = useRef<View>(null);
  const [map, setMap] = useState<Drawn>();

  useImperativeHandle(
    ref,
    () => ({
      // At once: a flight would load the tiles of every zoom on its way.
      moveTo: (camera) => void map?.jumpTo(camera),
      async getCenter() {
        // What still glides would leave her with another point than the one she sees.
        const { lat, lng } = map?.stop().getCenter() ?? {};
        return lat === undefined || lng === undefined ? undefined : { lat, lng };
      },
      getZoom: async () => map?.getZoom(),
    }),
    [map],
  );

  const draw = useEffectEvent(
    (container: HTMLElement) =>
      new Library({
        container,
        center,
        zoom,
        style: TILE_MAP_STYLE_URL,
        transformRequest: withKey,
        locale: { 'Map.Title': label },
        attributionControl: false,
        scrollZoom: AROUND_PIN,
        touchZoomRotate: AROUND_PIN,
        dragRotate: false,
        touchPitch: false,
      }),
  );
  const touch = useEffectEvent(onTouch);
  const hold = useEffectEvent(onHold);
  const fail = useEffectEvent(() => onFail?.());
  useEffect(() => {
    const container = box.current as unknown as HTMLElement;
    let drawn: Drawn;
    try {
      drawn = draw(container);
    } catch (failure) {
      captureSentryException(failure);
      fail();
      return;
    }
    drawn.touchZoomRotate.disableRotation();
    drawn.keyboard.disableRotation();
    setMap(drawn);
    const leave = listenForHold(container, { touch: () => touch(), hold: (isHeld) => hold(isHeld) });
    return () => {
      leave();
      // Also gives the drawing context back: browsers keep only a few.
      drawn.remove();
    };
  }, []);

  const load = useEffectEvent(onLoad);
  useEffect(() => {
    if (map) load();
  }, [map]);

  return (
    <View style={styles.map}>
      <View ref={box} style={styles.drawing} />
      {map && <MapContext value={map}>{children}</MapContext>}
    </View>
  );
}

const styles = StyleSheet.create({
  map: StyleSheet.absoluteFill,
  // The library decides itself how it lies there.
  drawing: { width: '100%', height: '100%' },
});
