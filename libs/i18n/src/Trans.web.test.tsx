/*
 * Renders a real translation whose value contains markup, and checks that only the tags of the
 * translation itself become elements.
 */
import { render } from '@testing-library/react';
import { Trans, useTranslation } from 'react-i18next';
import { i18n } from './i18n';
import { Namespace } from './namespaces';

const PHONE_NUMBER_WITH_MARKUP = '<bold>0912</bold> & co';

function Notice() {
  const { t } = useTranslation(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const values = { phoneNumber: PHONE_NUMBER_WITH_MARKUP };
  return <Trans i18n={i18n} t={t} i18nKey="NOTICE" values={values} components={{ bold: <strong /> }} />;
}

test('Trans replaces tags in the text with elements, but shows tags in values as plain text', () => {
  const { container } = render(<Notice />);
  // The text has one bold part. A second `strong` would mean that the tag inside the phone number
  // was treated as markup.
  expect(container.querySelectorAll('strong')).toHaveLength(1);
  expect(container.querySelector('strong')?.textContent).toContain(PHONE_NUMBER_WITH_MARKUP);
  // The question mark reserves the place where the phone number is put in afterwards.
  const text = i18n.t('SCREENS.CLINIC_CHECKOUT.NOTICE', { ns: Namespace.Mobile, phoneNumber: '?' });
  expect(container.textContent).toBe(text.replace(/<\/?bold>/g, '').replace('?', PHONE_NUMBER_WITH_MARKUP));
});
