import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** A way in which the shop delivers, and how soon. */
export type ShippingMethodMetadata = {
  id: string | number;
  /** The address of a picture, mostly an SVG. */
  icon: string;
  title: string;
  sla: string;
};

export const useShippingMethodMetadataQuery = (enabled = true) =>
  useFetchApiQuery<ShippingMethodMetadata[]>({ queryKey: [URLS.SHIPPING_METHOD_METADATA], enabled });
