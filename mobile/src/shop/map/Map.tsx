import { Namespace, useLanguage } from '@mirvela/i18n';
import { useImperativeHandle, useRef } from 'react';
import { KNOWN_LOCATION_ZOOM } from './constants';
import { GeoLocation } from './GeoLocation';
import { MapView } from './MapView';
import type { MapHandle, MapPoint, MapProps, PlatformMapHandle } from './mapProps';

/** The zoom level if no `initialZoom` is given, and always if the map opens at the user's position. */
const DEFAULT_ZOOM = 12;

const toNumericPoint = ({ lat, lng }: MapPoint) => ({ lat: Number(lat), lng: Number(lng) });

/** A map that the user can move. The app can move it, too, through the functions in `ref`. */
export function Map({
  ref,
  children,
  center: initialCenter,
  initialZoom = DEFAULT_ZOOM,
  onLoad,
  onError,
  onMapPressedChange = () => undefined,
}: MapProps) {
  const { t: getScreenReaderText } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.SPOKEN',
  });
  const mapView = useRef<PlatformMapHandle>(null);
  /** Counts the moves by the user and the app. A device position that was requested before the last move is ignored. */
  const moveCount = useRef(0);

  const goToCurrentLocation = async (zoomLevel = KNOWN_LOCATION_ZOOM) => {
    const initialMoveCount = moveCount.current;
    try {
      const { coords } = await GeoLocation.getGeoLocation();
      if (initialMoveCount === moveCount.current)
        mapView.current?.moveTo({ center: { lat: coords.latitude, lng: coords.longitude }, zoom: zoomLevel });
    } catch (error) {
      console.error('[map]', error);
    }
  };
  const zoomBy = async (levels: number) => {
    const zoom = await mapView.current?.getZoom();
    if (zoom) mapView.current?.moveTo({ zoom: zoom + levels });
  };

  useImperativeHandle(
    ref,
    (): MapHandle => ({
      center(point) {
        moveCount.current += 1;
        mapView.current?.moveTo({ center: toNumericPoint(point) });
      },
      zoom: (zoomLevel) => mapView.current?.moveTo({ zoom: zoomLevel }),
      zoomIn: () => zoomBy(1),
      zoomOut: () => zoomBy(-1),
      getCurrentLocation: GeoLocation.getGeoLocation,
      goToCurrentLocation,
      getMapCenter: async () => mapView.current?.getCenter(),
    }),
  );

  return (
    <MapView
      ref={mapView}
      initialCenter={
        initialCenter && initialCenter !== 'currentLocation' ? toNumericPoint(initialCenter) : undefined
      }
      initialZoom={initialZoom}
      accessibilityLabel={getScreenReaderText('MAP')}
      onMapPressedChange={onMapPressedChange}
      onError={onError}
      onInteraction={() => {
        moveCount.current += 1;
      }}
      onLoad={() => {
        if (initialCenter === 'currentLocation') goToCurrentLocation(DEFAULT_ZOOM);
        onLoad?.();
      }}
    >
      {children}
    </MapView>
  );
}
