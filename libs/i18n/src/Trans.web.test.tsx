import { render } from '@testing-library/react';
import { Trans, useTranslation } from 'react-i18next';
import { i18n } from './i18n';
import { Namespace } from './namespaces';

const NUMBER = '<bold>0912</bold> & co';

function Notice() {
  const { t } = useTranslation(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const values = { phoneNumber: NUMBER };
  return <Trans i18n={i18n} t={t} i18nKey="NOTICE" values={values} components={{ bold: <strong /> }} />;
}

test('a tag becomes an element, and a value is never read as markup', () => {
  const { container } = render(<Notice />);
  expect(container.querySelectorAll('strong')).toHaveLength(1);
  expect(container.querySelector('strong')?.textContent).toContain(NUMBER);
  const text = i18n.t('SCREENS.CLINIC_CHECKOUT.NOTICE', { ns: Namespace.Mobile, phoneNumber: '?' });
  expect(container.textContent).toBe(text.replace(/<\/?bold>/g, '').replace('?', NUMBER));
});
