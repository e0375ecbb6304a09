/*
 * Checks that opening a link that changes data sends its request once, however the user moves
 * through the browser history, and that a failed request can be retried. Both loops build their
 * tests from the same table of links, so a new entry there adds three tests. The first loop starts
 * from an offer on the telehealth page and counts the requests that reach the gateway. The second
 * opens the link directly and makes its first request fail.
 */
import { expect, NOW, test } from '../fixtures.ts';
import { SHOP_API_PATH, toGlobalId } from '../shop.ts';

const bookingRequest = { method: 'POST', path: '/api/telehealth/v2/reservations/' };
const assignBasketToUserRequest = { method: 'POST', path: SHOP_API_PATH, operation: 'CheckoutAssign' };

/**
 * Links that change data on the server as soon as they open. Each entry has the link, the request that it sends, and
 * the URL to which the app then redirects.
 */
const DATA_CHANGING_LINKS = {
  'a link that books a visit': ['/create-reservation/32/12', bookingRequest, /\/clinic-checkout\/R\d+$/],
  'a link that books a free visit': ['/create-reservation/41/12', bookingRequest, /\/chat\/R\d+$/],
  'a link that assigns a basket': [
    `/assign-basket/${toGlobalId('Checkout:9')}`,
    assignBasketToUserRequest,
    /\/basket-shipment\/assigned$/,
  ],
} as const;

for (const [linkDescription, [link, expectedRequest, redirectUrl]] of Object.entries(DATA_CHANGING_LINKS))
  for (const userReturnsBeforeResponse of [true, false])
    test(`${linkDescription} sends one request if the user leaves and returns ${userReturnsBeforeResponse ? 'before' : 'after'} the response`, async ({
      gateway,
      page,
      signIn,
    }) => {
      await signIn({ seed: 'cycle', now: NOW });
      const offer = { id: 1, title: 'پیشنهاد امروز', image: '/pictures/speciality-1.svg' };
      const results = [{ ...offer, link_url: link, link_type: 'in-app' }];
      await gateway.overrideResponse({ path: '/api/layout/v1/blocks/12/', body: { results }, times: 9 });
      await page.goto('/telehealth');
      // The delay leaves two seconds in which the user can go back and forward while the request
      // is still pending.
      await gateway.overrideResponse({ ...expectedRequest, delay: 2000 });
      // Only the basket entry names an operation. For the visits this is undefined, and the filter
      // below then keeps just the requests without an operation.
      const operation = 'operation' in expectedRequest ? expectedRequest.operation : undefined;
      const getSentRequests = async () =>
        (await gateway.getRequests('POST', expectedRequest.path)).filter(
          (request) => request.operation === operation,
        );
      // Listening starts before the click, so a fast response cannot be missed. The body is
      // checked as well, because different operations can share one path.
      const pendingResponse = page.waitForResponse(
        (response) =>
          response.url().endsWith(expectedRequest.path) &&
          (response.request().postData() ?? '').includes(operation ?? 'doctor_visit_type'),
      );
      await page.getByRole('link', { name: offer.title }).click();
      await expect.poll(getSentRequests).toHaveLength(1);
      await page.goBack();
      await expect(page).toHaveURL(/\/telehealth$/);
      if (!userReturnsBeforeResponse) await (await pendingResponse).finished();
      await page.goForward();
      await expect(page).toHaveURL(redirectUrl);
      // Back, Forward and a reload must not open the link itself again, because that would send the request again.
      await page.goBack();
      await expect(page).toHaveURL(/\/telehealth$/);
      await page.goForward();
      await expect(page).toHaveURL(redirectUrl);
      await page.reload();
      await expect(page).toHaveURL(redirectUrl);
      expect(await getSentRequests()).toHaveLength(1);
    });

for (const [linkDescription, [link, expectedRequest, redirectUrl]] of Object.entries(DATA_CHANGING_LINKS))
  test(`${linkDescription} can be retried after an error, and a double click retries only once`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ seed: 'cycle', now: NOW });
    await gateway.overrideResponse({ ...expectedRequest, status: 429 });
    await page.goto(link);
    await page.getByRole('button', { name: 'تلاش مجدد' }).dblclick();
    await expect(page).toHaveURL(redirectUrl);
    const sentRequests = (await gateway.getRequests('POST', expectedRequest.path)).filter(({ operation }) =>
      'operation' in expectedRequest ? operation === expectedRequest.operation : true,
    );
    // The failed request and one retry make two. A third would mean that both clicks of the double
    // click were sent.
    expect(sentRequests).toHaveLength(2);
  });
