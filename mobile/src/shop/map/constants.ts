import { ENV, getApiRequestOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { createHostPattern } from './createHostPattern';

/** During development no real key is needed, because the local gateway accepts any value. */
export const TILE_API_KEY = SETTINGS.mapApiKey ?? 'development';
export const TILE_MAP_STYLE_URL = SETTINGS.mapStyleUrl ?? `${getApiRequestOrigin(ENV)}/map/style.json`;

/** Matches the URLs that may receive the API key. The map style can also contain URLs of other servers. */
export const API_KEY_URL_PATTERN = createHostPattern(
  SETTINGS.mapApiKeyHosts?.split(',') ?? [TILE_MAP_STYLE_URL.split('/')[2] ?? ''],
);

export const DEFAULT_MARKER_PROPS_VALUES = {
  /** The point of the icon, in pixels from its top left corner, that is placed at the coordinates. */
  anchor: { x: 20, y: 40 },
  size: 40,
  icon: 'MapMarker',
  color: TOKENS[Theme.Light].PRIMARY.REGULAR,
};

/** The center of a new map, until the user's position or address is known. The point is in Tehran. */
export const FALLBACK_MAP_CENTER = { lat: '35.7219', lng: '51.3347' };
export const FALLBACK_MAP_ZOOM = 9;
/** The zoom level for a known location: a saved address, a search result or the user's position. */
export const KNOWN_LOCATION_ZOOM = 14;
