/*
 * Draws an icon on the browser's map. MapLibre positions a plain element, and React renders the
 * icon into that element through a portal.
 */
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Marker as MapLibreMarker } from 'maplibre-gl';
import { useContext, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { DEFAULT_MARKER_PROPS_VALUES as DEFAULTS } from './constants';
import { MapContext } from './MapContext';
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
  const map = useContext(MapContext);
  // Created once, so the marker and the portal share the same element across renders.
  const [element] = useState(() => document.createElement('div'));

  // A changed position or anchor removes the marker and adds a new one. A new icon, size or color
  // only renders the portal again.
  useEffect(() => {
    if (!map) return;
    const marker = new MapLibreMarker({ element, anchor: 'top-left', offset: [-anchor.x, -anchor.y] });
    marker.setLngLat([lng, lat]).addTo(map);
    return () => void marker.remove();
  }, [map, element, lat, lng, anchor.x, anchor.y]);

  return createPortal(<Icon name={icon} size={size} color={color} />, element);
}
