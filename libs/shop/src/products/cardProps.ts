import type { ProductDetail } from './products';

/** Converts a product to the props of a product card. The prices are those of the cheapest variant. */
export function productToProductCardProps({ id, name, thumbnail, rating, pricing, variants }: ProductDetail) {
  const firstAttributes = variants?.map(({ attributes }) => attributes[0]) ?? [];
  return {
    id,
    name,
    image: thumbnail?.url,
    link: { url: `/product/${id}`, type: 'in-app' },
    rating,
    undiscountedPrice: pricing?.priceRangeUndiscounted?.start?.gross.amount,
    discount: pricing?.discount?.gross.amount,
    price: pricing?.priceRange?.start?.gross.amount,
    variantName: firstAttributes[0]?.attribute.name,
    variantValues: firstAttributes.flatMap((attribute) => attribute?.values.map((value) => value.name) ?? []),
    isHorizontal: true,
    isAvailable: variants?.some(({ quantityInStock }) => quantityInStock !== 0) ?? false,
  };
}
