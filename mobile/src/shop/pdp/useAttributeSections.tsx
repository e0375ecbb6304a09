import { AttributeInputTypeEnum } from '@mirvela/shop/src/documents';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { RichText } from '../richText/RichText';
import { MultiSelectAttributeRenderer } from './MultiSelectAttributeRenderer';
import type { AccordionSection } from './PDPAccordion';
import type { ProductAttribute } from './productContent';

/**
 * Creates a section for each attribute. Only rich texts and lists of values are supported: other sections stay empty.
 */
export function useAttributeSections(attributes: ProductAttribute[]): AccordionSection[] {
  const { tokens } = useTheme();
  const textStyle = { color: tokens.TEXT.DARK, fontFamily: FONTS.PERSIAN.REGULAR };
  const renderAttribute = ({ attribute, values }: ProductAttribute): ReactNode => {
    if (attribute.inputType === AttributeInputTypeEnum.RichText)
      return <RichText richText={values[0]?.richText} textStyle={textStyle} />;
    if (attribute.inputType === AttributeInputTypeEnum.Multiselect)
      return <MultiSelectAttributeRenderer values={values} />;
    return null;
  };
  return attributes.map((item) => ({
    title: item.attribute.name ?? '',
    renderContent: () => renderAttribute(item),
  }));
}
