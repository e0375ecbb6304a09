import { Marker as Library } from '@maplibre/maplibre-react-native';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { DEFAULT_MARKER_PROPS_VALUES as DEFAULTS } from './constants';
import type { MarkerProps } from './mapProps';

/** An icon that stands on a place of the map around it. */
export function Marker({
  lat,
  lng,
  icon = DEFAULTS.icon,
  size = DEFAULTS.size,
  anchor = DEFAULTS.anchor,
  color = DEFAULTS.color,
}: MarkerProps) {
  return (
    <Library lngLat={[lng, lat]} anchor="top-left" offset={[-anchor.x, -anchor.y]}>
      <Icon name={icon} size={size} color={color} />
    </Library>
  );
}
