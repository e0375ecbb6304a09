import type { LinkTarget } from '@mirvela/core';
import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { getMaxPurchaseQuantity, type Line } from '@mirvela/shop/src/basket/basket';
import type { VariantDetailsInListFragment } from '@mirvela/shop/src/documents';

export type ProductVariant = VariantDetailsInListFragment;

type Price = { gross?: { amount: number; currency?: string } };
type PriceRange = { start?: Price | null; stop?: Price | null };

/**
 * The data of a product card. Products from the shop's GraphQL server, layout blocks and search results all fit this
 * type.
 */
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
  /** Opened instead of the product's page when the user presses the card. */
  link?: LinkTarget | null;
};

type Variants = ProductVariant[] | null | undefined;
/** The part of a variant that contains its colour or size. Variants in the basket and in orders fit this type too. */
export type VariantAttributes = Pick<ProductVariant, 'attributes'>;

/**
 * Returns whether the variants of a product differ in colour or in size. The shop's server marks this in the attribute
 * name.
 */
export function getVariantType(variant?: VariantAttributes | null): ProductVariantType {
  const name = variant?.attributes?.[0]?.attribute?.name ?? '';
  if (name.includes('color_variant')) return ProductVariantType.Color;
  if (name.includes('size_variant')) return ProductVariantType.Size;
  return ProductVariantType.NoVariant;
}

/** All variants of a product have the same type, so only the first one is checked. */
export const getVariantTypeOfProduct = (variants: Variants) => getVariantType(variants?.[0]);

const getAttributeValues = (variant?: VariantAttributes | null) =>
  (variant?.attributes?.[0]?.values ?? []).map(({ name }) => name?.trim() ?? '');

/** Returns the variant's colour or size as the shop's server names it, or an empty text. */
export const getColorOrSize = (variant?: VariantAttributes | null) => getAttributeValues(variant)[0] ?? '';

/** Returns the colours or sizes of all variants. Duplicates aren't removed. */
export const getColorsOrSizes = (variants: Variants) => (variants ?? []).flatMap(getAttributeValues);

/** A missing `quantityInStock` means that the stock is unknown. The variant then counts as available. */
export const isSoldOut = ({ quantityInStock }: Pick<ProductVariant, 'quantityInStock'>) =>
  quantityInStock === 0;

/** One available variant is enough. A product without variants counts as available, too. */
export const isAvailable = (variants: Variants) => !variants?.length || !variants.every(isSoldOut);

/** Returns how many units of a product are in the basket, all its variants together. */
export const countInBasket = (variants: Variants, lines: Line[] = []) =>
  lines
    .filter(({ variant }) => variants?.some(({ id }) => id === variant.id))
    .reduce((sum, { quantity }) => sum + quantity, 0);

/**
 * Returns the highest quantity that the user can select. If the variant has sold out, this is the current quantity: the
 * user can then only reduce it.
 */
export const getMaxSelectableQuantity = (
  variant: Parameters<typeof getMaxPurchaseQuantity>[0],
  currentQuantity: number,
) => getMaxPurchaseQuantity(variant) || currentQuantity;

/** Returns a variant that is already in the basket, otherwise one that is in stock, otherwise the first one. */
export const getInitialVariant = <Variant extends ProductVariant>(
  variants: Variant[],
  idsInBasket: string[],
) =>
  variants.find(({ id }) => idsInBasket.includes(id)) ??
  variants.find((variant) => !isSoldOut(variant)) ??
  variants[0];
