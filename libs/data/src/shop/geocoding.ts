import { SETTINGS } from '@mirvela/core/src/settings';
import { FetchApi } from '../client/FetchApi';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** Paths of the map service. Each installation can set its own, because the service may run on another server. */
export const GEOCODING_URLS = {
  GET_ADDRESS_FROM_GEO: SETTINGS.positionToAddressPath ?? 'map/v1/reverse/',
  SEARCH: SETTINGS.mapSearchPath ?? 'map/v1/search/',
  GET_GEO_FROM_ADDRESS: SETTINGS.addressToPositionPath ?? 'map/v1/geocode/',
};

/** The address of a point on the map. */
export type GeoAddress = {
  /** Name of the province. Often starts with "استان " ("province of"). */
  state: string;
  /** Empty outside of cities. Use `county` instead. */
  city: string;
  county: string;
  formattedAddress: string;
};

export type GeoSearchItem = {
  title: string;
  neighbourhood?: string;
  /** `x` is the longitude, `y` the latitude. */
  location: { x: number; y: number };
};

type Point = { lat: string; lng: string };

const fetchAddressOfPoint = (params: Point) =>
  FetchApi.instance.get<GeoAddress>(GEOCODING_URLS.GET_ADDRESS_FROM_GEO, { params });

const fetchPointOfAddress = (address: string) =>
  FetchApi.instance.get<unknown>(GEOCODING_URLS.GET_GEO_FROM_ADDRESS, { params: { address } });

export const useAddressFromGeocodingMutation = () => useFetchApiMutation({ mutationFn: fetchAddressOfPoint });

export const useAddressFromGeocodingQuery = (
  lat: string,
  lng: string,
  enabled = true,
  onSuccess?: () => void,
) =>
  useFetchApiQuery<GeoAddress>({
    queryKey: [GEOCODING_URLS.GET_ADDRESS_FROM_GEO, lat, lng],
    queryFn: () => fetchAddressOfPoint({ lat, lng }),
    enabled,
    onSuccess,
  });

/** Searches places by name. The point (`lat`, `lng`) lets the server prefer places nearby. */
export const useGeocodingListFromAddressQuery = (term: string, lat: string, lng: string, enabled = true) =>
  useFetchApiQuery<{ items?: GeoSearchItem[] }>({
    queryKey: [GEOCODING_URLS.SEARCH, term, lat, lng],
    queryFn: ({ signal }) =>
      FetchApi.instance.get(GEOCODING_URLS.SEARCH, { params: { term, lat, lng }, signal }),
    enabled: enabled && term !== '' && lat !== '' && lng !== '',
  });

export const useGeocodingFromAddressMutation = () => useFetchApiMutation({ mutationFn: fetchPointOfAddress });

export const useGeocodingFromAddressQuery = (address: string) =>
  useFetchApiQuery<unknown>({
    queryKey: [GEOCODING_URLS.GET_GEO_FROM_ADDRESS, address],
    queryFn: () => fetchPointOfAddress(address),
  });
