/*
 * Draws an icon at coordinates on the phone's map.
 */
import { Marker as MapLibreMarker } from '@maplibre/maplibre-react-native';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { DEFAULT_MARKER_PROPS_VALUES as DEFAULTS } from './constants';
import type { MarkerProps } from './mapProps';

/** An icon at fixed coordinates. Must be rendered inside a map. */
export function Marker({
  lat,
  lng,
  icon = DEFAULTS.icon,
  size = DEFAULTS.size,
  anchor = DEFAULTS.anchor,
  color = DEFAULTS.color,
}: MarkerProps) {
  // Negating the anchor puts that pixel of the icon on the coordinates. An anchor of x 12 and y 24
  // moves the icon 12 left and 24 up.
  return (
    <MapLibreMarker lngLat={[lng, lat]} anchor="top-left" offset={[-anchor.x, -anchor.y]}>
      <Icon name={icon} size={size} color={color} />
    </MapLibreMarker>
  );
}
