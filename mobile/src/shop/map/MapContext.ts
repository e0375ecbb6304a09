import type { Map as MapLibreMap } from 'maplibre-gl';
import { createContext } from 'react';

/** The map around a component, so that markers can add themselves to it. Only used in browsers. */
export const MapContext = createContext<MapLibreMap | undefined>(undefined);
