import type { DevicePosition } from '@mirvela/core/src/device/devicePosition';
import type { ReactNode, Ref } from 'react';

/** Decimal degrees, as numbers or as text. */
export type MapPoint = { lat: number | string; lng: number | string };
export type MapCenter = { lat: number; lng: number };

export type MapHandle = {
  /** Moves the map to a point. */
  center: (point: MapPoint) => void;
  zoom: (level: number) => void;
  zoomIn: () => Promise<void>;
  zoomOut: () => Promise<void>;
  getCurrentLocation: () => Promise<DevicePosition>;
  /** Moves the map to where she is, unless it has been moved since she asked. Never fails. */
  goToCurrentLocation: (level?: number) => Promise<void>;
  /** The point in the middle, once there is a map. */
  getMapCenter: () => Promise<MapCenter | undefined>;
};

/** What happens on the map by her hand. */
export type MapTouches = {
  /** A finger, the mouse or an arrow key goes down, and up again. */
  onHold?: (isHeld: boolean) => void;
};

export type MapProps = MapTouches & {
  ref?: Ref<MapHandle>;
  /** Drawn on the map. */
  children?: ReactNode;
  center?: 'currentLocation' | MapPoint;
  initialZoom?: number;
  /** Called once, when the map stands. */
  onLoad?: () => void;
  /** Called once in a browser that can't draw one. */
  onFail?: () => void;
};

export type MapViewHandle = {
  moveTo: (camera: { center?: MapCenter; zoom?: number }) => void;
  getCenter: () => Promise<MapCenter | undefined>;
  getZoom: () => Promise<number | undefined>;
};

/** The map of a platform. */
export type MapViewProps = Required<MapTouches> & {
  ref: Ref<MapViewHandle>;
  children?: ReactNode;
  /** Where it begins. */
  center?: MapCenter;
  zoom: number;
  onLoad: () => void;
  onFail?: () => void;
  /** She does something to the map, whether or not that moves it. */
  onTouch: () => void;
  /** What a screen reader calls it. */
  label: string;
};

export type MarkerProps = {
  lat: number;
  lng: number;
  icon?: string;
  size?: number;
  /** The point of the icon that stands on the place. */
  anchor?: { x: number; y: number };
  color?: string;
};
