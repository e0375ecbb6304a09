import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Marker as Library } from 'maplibre-gl';
import { useContext, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { DEFAULT_MARKER_PROPS_VALUES as DEFAULTS } from './constants';
import { MapContext } from './MapContext';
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
  const map = useContext(MapContext);
  const [element] = useState(() => document.createElement('div'));

  useEffect(() => {
    if (!map) return;
    const marker = new Library({ element, anchor: 'top-left', offset: [-anchor.x, -anchor.y] });
    marker.setLngLat([lng, lat]).addTo(map);
    return () => void marker.remove();
  }, [map, element, lat, lng, anchor.x, anchor.y]);

  return createPortal(<Icon name={icon} size={size} color={color} />, element);
}
