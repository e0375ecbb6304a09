import { SETTINGS } from '@mirvela/core/src/settings';
import { FetchApi } from '../client/FetchApi';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** Whoever runs the servers decides which of them knows the map. */
export const GEOCODING_URLS = {
  GET_ADDRESS_FROM_GEO: SETTINGS.mapReversePath ?? 'map/v1/reverse/',
  SEARCH: SETTINGS.mapSearchPath ?? 'map/v1/search/',
  GET_GEO_FROM_ADDRESS: SETTINGS.mapGeocodePath ?? 'map/v1/geocode/',
};

/** What lies at a point. */
export type GeoAddress = {
  /** Often with a leading "استان ". */
  state: string;
  /** Empty in places that belong to no city: then the county names them. */
  city: string;
  county: string;
  formattedAddress: string;
};

export type GeoSearchItem = {
  title: string;
  neighbourhood?: string;
  /** `x` is the longitude. */
  location: { x: number; y: number };
};

type Point = { lat: string; lng: string };

const readAddress = (params: Point) =>
  FetchApi.instance.get<GeoAddress>(GEOCODING_URLS.GET_ADDRESS_FROM_GEO, { params });

const readPoint = (address: string) =>
  FetchApi.instance.get<unknown>(GEOCODING_URLS.GET_GEO_FROM_ADDRESS, { params: { address } });

export const useAddressFromGeocodingMutation = () => useFetchApiMutation({ mutationFn: readAddress });

export const useAddressFromGeocodingQuery = (
  lat: string,
  lng: string,
  enabled = true,
  onSuccess?: () => void,
) =>
  useFetchApiQuery<GeoAddress>({
    queryKey: [GEOCODING_URLS.GET_ADDRESS_FROM_GEO, lat, lng],
    queryFn: () => readAddress({ lat, lng }),
    enabled,
    onSuccess,
  });

/** Places of a name, seen from a point. */
export const useGeocodingListFromAddressQuery = (term: string, lat: string, lng: string, enabled = true) =>
  useFetchApiQuery<{ items?: GeoSearchItem[] }>({
    queryKey: [GEOCODING_URLS.SEARCH, term, lat, lng],
    queryFn: ({ signal }) =>
      FetchApi.instance.get(GEOCODING_URLS.SEARCH, { params: { term, lat, lng }, signal }),
    enabled: enabled && term !== '' && lat !== '' && lng !== '',
  });

export const useGeocodingFromAddressMutation = () => useFetchApiMutation({ mutationFn: readPoint });

export const useGeocodingFromAddressQuery = (address: string) =>
  useFetchApiQuery<unknown>({
    queryKey: [GEOCODING_URLS.GET_GEO_FROM_ADDRESS, address],
    queryFn: () => readPoint(address),
  });
