import { AttributeInputTypeEnum, type ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { isJsonObject, parseJsonObject, toArray, toText } from '../richText/blocks';

export type ProductRecord = NonNullable<ProductDetailsQuery['product']>;
export type ProductAttribute = Pick<ProductRecord['attributes'][number], 'attribute' | 'values'>;

/** The shop's server marks the most important attribute of a product with this slug. */
export const MOST_IMPORTANT_ATTRIBUTES_SLUG = 'most_important';
const MAX_CHIPS = 10;

const hasValue = ({ values }: ProductAttribute) => values.length > 0;
/** The value of such an attribute comes from a fixed list, for example a colour. */
const isDropdown = ({ attribute }: ProductAttribute) =>
  attribute.inputType === AttributeInputTypeEnum.Dropdown;
const isMostImportant = ({ attribute }: ProductAttribute) =>
  attribute.slug === MOST_IMPORTANT_ATTRIBUTES_SLUG;

/**
 * Decides where a product's page shows each attribute: `dropdownAttributes` as chips, `mostImportant` in a box above
 * the description, and `sections` below it.
 */
export function groupAttributes<Attribute extends ProductAttribute>(attributes: Attribute[] = []) {
  const dropdownAttributes = attributes.filter(isDropdown);
  return {
    dropdownAttributes: dropdownAttributes.some(hasValue) ? dropdownAttributes : [],
    mostImportant: attributes.find((item) => isMostImportant(item) && hasValue(item)),
    sections: attributes.filter((item) => !isDropdown(item) && !isMostImportant(item) && hasValue(item)),
  };
}

/**
 * Returns the dropdown attributes for the row of chips, and whether there are more of them. Attributes without a value
 * count towards the maximum, although their chips stay hidden.
 */
export const getAttributeChips = <Attribute extends ProductAttribute>(dropdownAttributes: Attribute[]) => ({
  chips: dropdownAttributes.filter((item) => !isMostImportant(item)).slice(0, MAX_CHIPS),
  hasMore: dropdownAttributes.length > MAX_CHIPS,
});

/**
 * Descriptions without rich text are also sent as JSON. The first block of the JSON contains the description as HTML.
 */
export function getDescriptionHtml(description: string | null | undefined) {
  const [firstBlock] = toArray(parseJsonObject(description)?.blocks);
  return isJsonObject(firstBlock) && isJsonObject(firstBlock.data) ? toText(firstBlock.data.text) : '';
}

export const isRichText = (richText: string | null | undefined) =>
  Object.keys(parseJsonObject(richText) ?? {}).length > 0;
