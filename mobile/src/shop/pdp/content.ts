import { AttributeInputTypeEnum, type ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { isRecord, listOf, parseJsonObject, textOf } from '../richText/blocks';

export type ProductRecord = NonNullable<ProductDetailsQuery['product']>;
export type ProductAttribute = Pick<ProductRecord['attributes'][number], 'attribute' | 'values'>;

/** The attribute that stands in a box of its own. */
export const MOST_IMPORTANT_ATTRIBUTES_SLUG = 'most_important';
const MOST_CHIPS = 10;

const hasValue = ({ values }: ProductAttribute) => values.length > 0;
const isFact = ({ attribute }: ProductAttribute) => attribute.inputType === AttributeInputTypeEnum.Dropdown;
const isMostImportant = ({ attribute }: ProductAttribute) =>
  attribute.slug === MOST_IMPORTANT_ATTRIBUTES_SLUG;

/** Where each attribute of a product has its place on the page. */
export function groupAttributes<Attribute extends ProductAttribute>(attributes: Attribute[] = []) {
  const facts = attributes.filter(isFact);
  return {
    facts: facts.some(hasValue) ? facts : [],
    mostImportant: attributes.find((item) => isMostImportant(item) && hasValue(item)),
    sections: attributes.filter((item) => !isFact(item) && !isMostImportant(item) && hasValue(item)),
  };
}

/** The facts that show at once, and whether there are more. Those without a value count, though nothing shows. */
export const getFactChips = <Attribute extends ProductAttribute>(facts: Attribute[]) => ({
  chips: facts.filter((item) => !isMostImportant(item)).slice(0, MOST_CHIPS),
  hasMore: facts.length > MOST_CHIPS,
});

/** The HTML in a product's plain description. */
export function descriptionOf(description: string | null | undefined) {
  const [first] = listOf(parseJsonObject(description)?.blocks);
  return isRecord(first) && isRecord(first.data) ? textOf(first.data.text) : '';
}

export const isRichText = (richText: string | null | undefined) =>
  Object.keys(parseJsonObject(richText) ?? {}).length > 0;
