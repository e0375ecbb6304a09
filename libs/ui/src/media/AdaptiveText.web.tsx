import { FONTS } from '../theme/fonts';
import { useTheme } from '../theme/useTheme';
import type { AdaptiveTextProps } from './adaptiveTextProps';
import { useSanitizedHtml } from './useSanitizedHtml';

/**
 * Text in an HTML element that the caller chooses with `as`, such as a heading or a paragraph. Search engines need
 * these elements to understand the structure of the page.
 */
export function AdaptiveText({
  children,
  as: Element = 'p',
  webStyle,
  dangerouslySetInnerHTML: html,
}: AdaptiveTextProps) {
  const { tokens } = useTheme();
  const cleanHtml = useSanitizedHtml(html);
  const style = { ...baseStyle, color: tokens.TEXT.DARK, ...webStyle };
  if (html === undefined) return <Element style={style}>{children}</Element>;
  // biome-ignore lint/security/noDangerouslySetInnerHtml: useSanitizedHtml has sanitized this HTML
  return <Element style={style} dangerouslySetInnerHTML={{ __html: cleanHtml ?? '' }} />;
}

const baseStyle = {
  margin: 0,
  fontFamily: FONTS.PERSIAN.REGULAR,
  fontSize: 14,
  fontWeight: 'unset',
  lineHeight: 'normal',
  direction: 'rtl',
  textAlign: 'right',
} as const;
