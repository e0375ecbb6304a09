import type { Map as MapLibreMap } from 'maplibre-gl';
import { createContext } from 'react';

/** The map that contains a marker. The marker uses this to add itself to the map. Only used in browsers. */
export const MapContext = createContext<MapLibreMap | undefined>(undefined);
