import { AttributeInputTypeEnum, type ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { isJsonObject, parseJsonObject, toArray, toText } from '../richText/blocks';

export type ProductRecord = NonNullable<ProductDetailsQuery['product']>;
export type ProductAttribute = Pick<ProductRecord['attributes'][number], 'attribute' | 'values'>;

/** The shop's server marks the most important attribute of a product with this slug. */
export const MOST_IMPORTANT_ATTRIBUTES_SLUG = 'most_important';
const MAX_CHIPS = 10;

const hasValue = ({ values }: ProductAttribute) => values.length > 0;
const isFact = ({ attribute }: ProductAttribute) => attribute.inputType === AttributeInputTypeEnum.Dropdown;
const isMostImportant = ({ attribute }: ProductAttribute) =>
  attribute.slug === MOST_IMPORTANT_ATTRIBUTES_SLUG;

/**
 * Decides where a product's page shows each attribute: `facts` as chips, `mostImportant` in a box above the
 * description, and `sections` below it.
 */
export function groupAttributes<Attribute extends ProductAttribute>(attributes: Attribute[] = []) {
  const facts = attributes.filter(isFact);
  return {
    facts: facts.some(hasValue) ? facts : [],
    mostImportant: attributes.find((item) => isMostImportant(item) && hasValue(item)),
    sections: attributes.filter((item) => !isFact(item) && !isMostImportant(item) && hasValue(item)),
  };
}

/**
 * Returns the facts for the row of chips, and whether there are more. Facts without a value count towards the maximum,
 * although their chips stay hidden.
 */
export const getFactChips = <Attribute extends ProductAttribute>(facts: Attribute[]) => ({
  chips: facts.filter((item) => !isMostImportant(item)).slice(0, MAX_CHIPS),
  hasMore: facts.length > MAX_CHIPS,
});

/** The server sends a plain description as JSON. Its first block contains the HTML. */
export function getDescriptionHtml(description: string | null | undefined) {
  const [firstBlock] = toArray(parseJsonObject(description)?.blocks);
  return isJsonObject(firstBlock) && isJsonObject(firstBlock.data) ? toText(firstBlock.data.text) : '';
}

export const isRichText = (richText: string | null | undefined) =>
  Object.keys(parseJsonObject(richText) ?? {}).length > 0;
