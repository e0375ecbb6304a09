import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** A shipping method. `sla` ("service level agreement") is the promised delivery time, as text. */
export type ShippingMethodMetadata = {
  id: string | number;
  /** URL of an image, usually an SVG file. Not the name of an icon. */
  icon: string;
  title: string;
  sla: string;
};

export const useShippingMethodMetadataQuery = (enabled = true) =>
  useFetchApiQuery<ShippingMethodMetadata[]>({ queryKey: [URLS.SHIPPING_METHOD_METADATA], enabled });
