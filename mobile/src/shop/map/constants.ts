import { ENV, gatewayOrigin } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { createHostPattern } from './createHostPattern';

/** The gateway of development takes any key. */
export const TILE_API_KEY = SETTINGS.mapApiKey ?? 'development';
export const TILE_MAP_STYLE_URL = SETTINGS.mapStyleUrl ?? `${gatewayOrigin(ENV)}/map/style.json`;

/** The addresses that may see the key. A style may name foreign ones, too. */
export const TILE_API_KEY_MATCH = createHostPattern(
  SETTINGS.mapHosts?.split(',') ?? [TILE_MAP_STYLE_URL.split('/')[2] ?? ''],
);

export const DEFAULT_MARKER_PROPS_VALUES = {
  /** The point of the icon that stands on the place. */
  anchor: { x: 20, y: 40 },
  size: 40,
  icon: 'MapMarker',
  color: TOKENS[Theme.Light].PRIMARY.REGULAR,
};

/** Where a map without a point begins. */
export const START_POINT = { lat: '35.7219', lng: '51.3347' };
export const START_ZOOM = 9;
/** Close enough to tell doors apart. */
export const ADDRESS_ZOOM = 14;
