import type { DevicePosition } from '@mirvela/core/src/device/devicePosition';
import type { ReactNode, Ref } from 'react';

/** Decimal degrees, as numbers or as text. */
export type MapPoint = { lat: number | string; lng: number | string };
export type NumericMapPoint = { lat: number; lng: number };

/** `center` and `zoom` are verbs here: these functions move the map. */
export type MapHandle = {
  /** Moves the map so that `point` is in its center. */
  center: (point: MapPoint) => void;
  /** Changes the zoom level. */
  zoom: (zoomLevel: number) => void;
  zoomIn: () => Promise<void>;
  zoomOut: () => Promise<void>;
  getCurrentLocation: () => Promise<DevicePosition>;
  /** Moves the map to the user's position, unless the map has been moved since the call. Never rejects. */
  goToCurrentLocation: (zoomLevel?: number) => Promise<void>;
  /** Returns undefined until the map has loaded. */
  getMapCenter: () => Promise<NumericMapPoint | undefined>;
};

export type MapPressProps = {
  /** Called when the user presses the map with a finger, the mouse or an arrow key, and again after the release. */
  onMapPressedChange?: (isPressed: boolean) => void;
};

export type MapProps = MapPressProps & {
  ref?: Ref<MapHandle>;
  /** Elements on the map, such as markers. */
  children?: ReactNode;
  /** The initial center. Changing it later has no effect. */
  center?: 'currentLocation' | MapPoint;
  initialZoom?: number;
  /** Called once, when the map is ready. */
  onLoad?: () => void;
  /** Called once if the browser can't draw the map. Never called on phones. */
  onError?: () => void;
};

/** Controls `MapView`. `Map` uses it to implement the functions of `MapHandle`. */
export type PlatformMapHandle = {
  moveTo: (camera: { center?: NumericMapPoint; zoom?: number }) => void;
  getCenter: () => Promise<NumericMapPoint | undefined>;
  getZoom: () => Promise<number | undefined>;
};

/** `MapView` has one implementation for browsers and one for phones. Both take these props. */
export type MapViewProps = Required<MapPressProps> & {
  ref: Ref<PlatformMapHandle>;
  children?: ReactNode;
  initialCenter?: NumericMapPoint;
  initialZoom: number;
  onLoad: () => void;
  onError?: () => void;
  /** Called when the user touches, scrolls or uses an arrow key on the map, even if the map doesn't move. */
  onInteraction: () => void;
  /** The name of the map for screen readers. */
  accessibilityLabel: string;
};

export type MarkerProps = {
  lat: number;
  lng: number;
  icon?: string;
  size?: number;
  /** The point of the icon, in pixels from its top left corner, that is placed at the coordinates. */
  anchor?: { x: number; y: number };
  color?: string;
};
