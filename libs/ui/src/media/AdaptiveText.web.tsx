import { FONTS } from '../theme/fonts';
import { useTheme } from '../theme/useTheme';
import type { AdaptiveTextProps } from './adaptiveTextProps';
import { useCleanHtml } from './cleanHtml';

/** A text that is a heading or a paragraph where search engines read it. */
export function AdaptiveText({
  children,
  as: Element = 'p',
  webStyle,
  dangerouslySetInnerHTML: html,
}: AdaptiveTextProps) {
  const { tokens } = useTheme();
  const clean = useCleanHtml(html);
  const style = { ...base, color: tokens.TEXT.DARK, ...webStyle };
  if (html === undefined) return <Element style={style}>{children}</Element>;
  // biome-ignore lint/security/noDangerouslySetInnerHtml: this is where cleaned HTML enters
  return <Element style={style} dangerouslySetInnerHTML={{ __html: clean ?? '' }} />;
}

const base = {
  margin: 0,
  fontFamily: FONTS.PERSIAN.REGULAR,
  fontSize: 14,
  fontWeight: 'unset',
  lineHeight: 'normal',
  direction: 'rtl',
  textAlign: 'right',
} as const;
