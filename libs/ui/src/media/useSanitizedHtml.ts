import { loadWithRetry } from '@mirvela/core';
import type { Config, DOMPurify } from 'dompurify';
import { useEffect, useState } from 'react';
import { FONTS } from '../theme/fonts';

// Forms in the HTML of a server could steal passwords, and its styles could cover the app, so both are removed.
const SANITIZE_OPTIONS: Config = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
  FORBID_ATTR: ['style', 'class', 'id'],
};

const BOLD_FONT = `font-family: ${FONTS.PERSIAN.BOLD}`;
/** Without this, a large image makes the page scroll sideways. */
const SHRINK_TO_PAGE_WIDTH_CSS = 'max-width: 100%; height: auto';
const STYLE_BY_TAG: Record<string, string> = {
  A: 'color: inherit',
  B: `${BOLD_FONT}; white-space: pre-wrap`,
  STRONG: BOLD_FONT,
  IMG: SHRINK_TO_PAGE_WIDTH_CSS,
  VIDEO: SHRINK_TO_PAGE_WIDTH_CSS,
  PRE: 'white-space: pre-wrap',
  TABLE: 'display: block; max-width: 100%; overflow-x: auto',
};

let sanitizerPromise: Promise<DOMPurify> | undefined;

async function loadSanitizer() {
  const { default: sanitizer } = await loadWithRetry(() => import('dompurify'));
  sanitizer.addHook('afterSanitizeAttributes', (element) => {
    const style = STYLE_BY_TAG[element.tagName];
    if (style) element.setAttribute('style', style);
    if (element.tagName === 'IMG' && !element.hasAttribute('alt')) element.setAttribute('alt', '');
    if (!element.hasAttribute('href')) return;
    element.setAttribute('target', '_blank');
    element.setAttribute('rel', 'noopener noreferrer');
  });
  return sanitizer;
}

/**
 * Sanitizes HTML from a server. Always use this before rendering such HTML, because it can contain scripts. Returns
 * `undefined` until the sanitizer has loaded.
 */
export function useSanitizedHtml(html: string | undefined): string | undefined {
  const [sanitizer, setSanitizer] = useState<{ sanitize: DOMPurify['sanitize'] }>();
  const hasHtml = html !== undefined;
  useEffect(() => {
    if (!hasHtml) return;
    sanitizerPromise ??= loadSanitizer();
    sanitizerPromise.then(
      ({ sanitize }) => setSanitizer({ sanitize }),
      (error) => {
        sanitizerPromise = undefined;
        // Throw in the next render, so that the error boundary can handle the error. It usually reloads the page.
        setSanitizer(() => {
          throw error;
        });
      },
    );
  }, [hasHtml]);
  return html && sanitizer?.sanitize(html, SANITIZE_OPTIONS);
}
