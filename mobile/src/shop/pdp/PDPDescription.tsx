/*
 * Renders a product's description below an optional box with its main attribute. Rich text takes
 * precedence over HTML. The heading and the text depend on the same two checks, so they appear or
 * disappear together, while the box can also stand alone without the heading.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { HtmlText } from '../richText/HtmlText';
import { RichText } from '../richText/RichText';
import { isRichText, type ProductAttribute } from './productContent';

type Props = {
  /** HTML. It is only shown if `richTextDescription` is empty. */
  description?: string;
  /**
   * `isRichText` decides whether this is used. A value that it rejects falls back to the HTML.
   */
  richTextDescription?: string | null;
  /** Only one attribute: the most important one of the product. It is shown in a box above the description. */
  features?: ProductAttribute;
  /**
   * Only shown inside the box, so it has no effect without `features`.
   */
  featuresTitle?: string | null;
};

export function PDPDescription({
  description: descriptionHtml = '',
  richTextDescription,
  features: mainAttribute,
  featuresTitle: mainAttributeTitle,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.DESCRIPTION' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The heading needs this check too. Otherwise, a product with rich text but no HTML would show
  // its text without a title.
  const hasRichText = isRichText(richTextDescription);
  // The box shows only the first value of the attribute. If there are no values, `?.` prevents an
  // error, and the box still appears with its title. The `!!` before the HTML keeps an empty
  // string from being rendered outside `Text`, which React Native doesn't allow.
  return (
    <View style={styles.block}>
      {(hasRichText || !!descriptionHtml) && (
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('TITLE')}
        </Text>
      )}
      {mainAttribute && (
        <View style={styles.featuresBox}>
          <View style={styles.featuresHeader}>
            <Icon name="Notepad" size={20} color={tokens.PRIMARY.REGULAR} />
            <Text style={styles.featuresTitle}>{mainAttributeTitle}</Text>
          </View>
          <View style={styles.indented}>
            <RichText richText={mainAttribute.values[0]?.richText} textStyle={{ color: tokens.TEXT.DARK }} />
          </View>
        </View>
      )}
      <View style={styles.text}>
        {hasRichText ? (
          <RichText richText={richTextDescription} />
        ) : (
          !!descriptionHtml && <HtmlText rtl html={descriptionHtml} style={styles.html} />
        )}
      </View>
    </View>
  );
}

/**
 * The indent of 28 is the icon's 20 plus the gap of 8, so the attribute's text lines up with its
 * title. It is on the right because the box's header runs from right to left.
 */
const getStyles = themed(({ BORDER }) =>
  StyleSheet.create({
    block: { marginHorizontal: 16 },
    title: { marginBottom: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
    featuresBox: {
      gap: 8,
      marginBottom: 16,
      padding: 16,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 16,
    },
    featuresHeader: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    featuresTitle: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    indented: { marginRight: 28 },
    text: { marginBottom: 16 },
    html: { fontSize: 16 },
  }),
);
