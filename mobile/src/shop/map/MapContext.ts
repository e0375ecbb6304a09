import type { Map as Drawn } from 'maplibre-gl';
import { createContext } from 'react';

/** The browser's map, for what stands on it. */
export const MapContext = createContext<Drawn | undefined>(undefined);
