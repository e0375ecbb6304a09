import { Namespace, useLanguage } from '@mirvela/i18n';
import { useImperativeHandle, useRef } from 'react';
import { ADDRESS_ZOOM } from './constants';
import { GeoLocation } from './GeoLocation';
import { MapView } from './MapView';
import type { MapHandle, MapPoint, MapProps, MapViewHandle } from './mapProps';

/** The zoom at which a map opens that begins where she is. */
const OWN_ZOOM = 12;

const numbersOf = ({ lat, lng }: MapPoint) => ({ lat: Number(lat), lng: Number(lng) });

/** A map that she can move, and that goes where it is told. */
export function Map({
  ref,
  children,
  center,
  initialZoom = OWN_ZOOM,
  onLoad,
  onFail,
  onHold = () => undefined,
}: MapProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.SPOKEN' });
  const view = useRef<MapViewHandle>(null);
  /** Counts what decides where the map stands. A position that was asked for before comes too late. */
  const decisions = useRef(0);

  const goToCurrentLocation = async (level = ADDRESS_ZOOM) => {
    const asked = decisions.current;
    try {
      const { coords } = await GeoLocation.getGeoLocation();
      if (asked === decisions.current)
        view.current?.moveTo({ center: { lat: coords.latitude, lng: coords.longitude }, zoom: level });
    } catch (failure) {
      console.error('[map]', failure);
    }
  };
  const zoomBy = async (levels: number) => {
    const zoom = await view.current?.getZoom();
    if (zoom) view.current?.moveTo({ zoom: zoom + levels });
  };

  useImperativeHandle(
    ref,
    (): MapHandle => ({
      center(point) {
        decisions.current += 1;
        view.current?.moveTo({ center: numbersOf(point) });
      },
      zoom: (level) => view.current?.moveTo({ zoom: level }),
      zoomIn: () => zoomBy(1),
      zoomOut: () => zoomBy(-1),
      getCurrentLocation: GeoLocation.getGeoLocation,
      goToCurrentLocation,
      getMapCenter: async () => view.current?.getCenter(),
    }),
  );

  return (
    <MapView
      ref={view}
      center={center && center !== 'currentLocation' ? numbersOf(center) : undefined}
      zoom={initialZoom}
      label={t('MAP')}
      onHold={onHold}
      onFail={onFail}
      onTouch={() => {
        decisions.current += 1;
      }}
      onLoad={() => {
        if (center === 'currentLocation') goToCurrentLocation(OWN_ZOOM);
        onLoad?.();
      }}
    >
      {children}
    </MapView>
  );
}
