import type { LinkTarget } from '@mirvela/core';
import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { type Line, maxCountOf } from '@mirvela/shop/src/basket/checkout';
import type { VariantDetailsInListFragment } from '@mirvela/shop/src/documents';

export type ProductVariant = VariantDetailsInListFragment;

type Price = { gross?: { amount: number; currency?: string } };
type PriceRange = { start?: Price | null; stop?: Price | null };

/** One product as a card shows it, from whatever list it comes. */
export type ProductCardData = {
  id: string;
  name: string;
  thumbnail?: { url: string } | null;
  rating?: number | null;
  brand?: { name: string } | null;
  isOriginal?: boolean | null;
  pricing?: {
    priceRangeUndiscounted?: PriceRange | null;
    discount?: Price | null;
    priceRange?: PriceRange | null;
  } | null;
  variants?: ProductVariant[] | null;
  /** Where a press leads instead of the product's own page. */
  link?: LinkTarget | null;
};

type Variants = ProductVariant[] | null | undefined;
/** As much of a variant as its mark needs. Basket and orders know no more. */
export type VariantAttributes = Pick<ProductVariant, 'attributes'>;

/** What tells a variant from the others of its product: its first attribute says it. */
export function variantTypeOf(variant?: VariantAttributes | null): ProductVariantType {
  const name = variant?.attributes?.[0]?.attribute?.name ?? '';
  if (name.includes('color_variant')) return ProductVariantType.Color;
  if (name.includes('size_variant')) return ProductVariantType.Size;
  return ProductVariantType.NoVariant;
}

/** A product is of the type of its first variant. */
export const productTypeOf = (variants: Variants) => variantTypeOf(variants?.[0]);

const markValuesOf = (variant?: VariantAttributes | null) =>
  (variant?.attributes?.[0]?.values ?? []).map(({ name }) => name?.trim() ?? '');

/** The variant's colour or size, in the shop's words. */
export const getVariantValue = (variant?: VariantAttributes | null) => markValuesOf(variant)[0] ?? '';

/** The colours or sizes of all variants, in the shop's order, repeats included. */
export const getVariantValues = (variants: Variants) => (variants ?? []).flatMap(markValuesOf);

/** Where the shop doesn't say how many there are, there are some. */
export const isSoldOut = ({ quantityInStock }: Pick<ProductVariant, 'quantityInStock'>) =>
  quantityInStock === 0;

export const isAvailable = (variants: Variants) => !variants?.length || !variants.every(isSoldOut);

/** How many of a product's variants lie in the basket together. */
export const countInBasket = (variants: Variants, lines: Line[] = []) =>
  lines
    .filter(({ variant }) => variants?.some(({ id }) => id === variant.id))
    .reduce((sum, { quantity }) => sum + quantity, 0);

/** The most that a stepper goes up to. Of what has been sold out since she has enough. */
export const getMaxQuantity = (variant: Parameters<typeof maxCountOf>[0], quantity: number) =>
  maxCountOf(variant) || quantity;

/** What a picker opens with: what she has already, else what there is. */
export const getInitialVariant = <Variant extends ProductVariant>(variants: Variant[], inBasket: string[]) =>
  variants.find(({ id }) => inBasket.includes(id)) ??
  variants.find((variant) => !isSoldOut(variant)) ??
  variants[0];
