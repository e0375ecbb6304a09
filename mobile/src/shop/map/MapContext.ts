import type { Map as MapLibreMap } from 'maplibre-gl';
import { createContext } from 'react';

/** Gives a marker the map that it's rendered in, so that it can add itself. Only used in browsers. */
export const MapContext = createContext<MapLibreMap | undefined>(undefined);
