import { expect, NOW, test } from '../fixtures.ts';
import { SHOP_API_PATH, toGlobalId } from '../shop.ts';

const visit = { method: 'POST', path: '/api/telehealth/v2/reservations/' };
const basket = { method: 'POST', path: SHOP_API_PATH, operation: 'CheckoutAssign' };

/** Links to pages that write as soon as they open, what they write, and what follows. */
const LINKS = {
  'a visit': ['/create-reservation/32/12', visit, /\/clinic-checkout\/R\d+$/],
  'a free visit': ['/create-reservation/41/12', visit, /\/chat\/R\d+$/],
  'a basket': [`/assign-basket/${toGlobalId('Checkout:9')}`, basket, /\/basket-shipment\/assigned$/],
} as const;

for (const [thing, [link_url, write, next]] of Object.entries(LINKS))
  for (const moment of ['before', 'after'])
    test(`${thing} by link: who steps back and comes forward ${moment} the answer is led on`, async ({
      gateway,
      page,
      signIn,
    }) => {
      await signIn({ seed: 'cycle', now: NOW });
      const offer = { id: 1, title: 'پیشنهاد امروز', image: '/pictures/speciality-1.svg' };
      const results = [{ ...offer, link_url, link_type: 'in-app' }];
      await gateway.overrideResponse({ path: '/api/layout/v1/blocks/12/', body: { results }, times: 9 });
      await page.goto('/telehealth');
      await gateway.overrideResponse({ ...write, delay: 2000 });
      const operation = 'operation' in write ? write.operation : undefined;
      const writes = async () =>
        (await gateway.getRequests('POST', write.path)).filter((request) => request.operation === operation);
      const answer = page.waitForResponse(
        (response) =>
          response.url().endsWith(write.path) &&
          (response.request().postData() ?? '').includes(operation ?? 'doctor_visit_type'),
      );
      await page.getByRole('link', { name: offer.title }).click();
      await expect.poll(writes).toHaveLength(1);
      await page.goBack();
      await expect(page).toHaveURL(/\/telehealth$/);
      if (moment === 'after') await (await answer).finished();
      await page.goForward();
      await expect(page).toHaveURL(next);
      await page.goBack();
      await expect(page).toHaveURL(/\/telehealth$/);
      await page.goForward();
      await expect(page).toHaveURL(next);
      await page.reload();
      await expect(page).toHaveURL(next);
      expect(await writes()).toHaveLength(1);
    });

for (const [thing, [link, write, next]] of Object.entries(LINKS))
  test(`${thing} by link: what was refused at first can be tried again`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await gateway.overrideResponse({ ...write, status: 429 });
    await page.goto(link);
    await page.getByRole('button', { name: 'تلاش مجدد' }).dblclick();
    await expect(page).toHaveURL(next);
    const sent = (await gateway.getRequests('POST', write.path)).filter(({ operation }) =>
      'operation' in write ? operation === write.operation : true,
    );
    expect(sent).toHaveLength(2);
  });
