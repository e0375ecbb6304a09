import { AttributeInputTypeEnum, type ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { isJsonObject, parseJsonObject, toArray, toText } from '../richText/blocks';

export type ProductPageData = NonNullable<ProductDetailsQuery['product']>;
export type ProductAttribute = Pick<ProductPageData['attributes'][number], 'attribute' | 'values'>;

/** The shop's server marks the most important attribute of a product with this slug. */
export const MOST_IMPORTANT_ATTRIBUTES_SLUG = 'most_important';
const MAX_CHIPS = 10;

const hasValue = ({ values }: ProductAttribute) => values.length > 0;
/** Whether the attribute's value comes from a fixed list, for example a list of colours. */
const hasFixedValues = ({ attribute }: ProductAttribute) =>
  attribute.inputType === AttributeInputTypeEnum.Dropdown;
const isMostImportant = ({ attribute }: ProductAttribute) =>
  attribute.slug === MOST_IMPORTANT_ATTRIBUTES_SLUG;

/**
 * Decides where a product's page shows each attribute: `chipAttributes` as chips, `mostImportantAttribute` in a box
 * above the description, and `otherAttributes` below it.
 */
export function groupAttributes<Attribute extends ProductAttribute>(attributes: Attribute[] = []) {
  const chipAttributes = attributes.filter(hasFixedValues);
  return {
    chipAttributes: chipAttributes.some(hasValue) ? chipAttributes : [],
    mostImportantAttribute: attributes.find((item) => isMostImportant(item) && hasValue(item)),
    otherAttributes: attributes.filter(
      (item) => !hasFixedValues(item) && !isMostImportant(item) && hasValue(item),
    ),
  };
}

/**
 * Returns the first `MAX_CHIPS` attributes for the row of chips, and whether there are more. Attributes without a value
 * are counted too, although their chips are hidden.
 */
export const getAttributeChips = <Attribute extends ProductAttribute>(chipAttributes: Attribute[]) => ({
  chips: chipAttributes.filter((item) => !isMostImportant(item)).slice(0, MAX_CHIPS),
  hasMore: chipAttributes.length > MAX_CHIPS,
});

/** Even a plain HTML description arrives inside a JSON object. The first block of the JSON contains the HTML. */
export function getDescriptionHtml(description: string | null | undefined) {
  const [firstBlock] = toArray(parseJsonObject(description)?.blocks);
  return isJsonObject(firstBlock) && isJsonObject(firstBlock.data) ? toText(firstBlock.data.text) : '';
}

export const isRichText = (richText: string | null | undefined) =>
  Object.keys(parseJsonObject(richText) ?? {}).length > 0;
