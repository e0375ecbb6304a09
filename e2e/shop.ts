import type { Page } from '@playwright/test';
import { button } from './fixtures.ts';
import type { Gateway } from './gateway.ts';

/** All GraphQL requests to the shop server use this path. Only their `operation` differs. */
export const SHOP_API_PATH = '/api/shop/graphql/';

/** Encodes an id such as "Product:14" in base64, as the shop server does. */
export const toGlobalId = (id: string) => Buffer.from(id).toString('base64');

export const getInvoicePath = (checkoutId: string) =>
  `/api/shop/v1/shipment/checkouts/${checkoutId}/invoice/`;

/** Puts products into the user's basket and returns the basket's id. The keys of `quantities` are product ids. */
export const fillBasket = async (gateway: Gateway, quantities: Record<string, number>) =>
  (await gateway.callControlApi<{ id: string }>('POST', 'basket', quantities)).id;

export const addToBasketButton = (page: Page, productName: string) =>
  button(page, `افزودن ${productName} به سبد خرید`);

/** Returns the names of all GraphQL operations that the app has sent to the shop server, in order. */
export const getShopOperations = async (gateway: Gateway) =>
  (await gateway.getRequests('POST', SHOP_API_PATH)).map(({ operation }) => operation);

/** Returns the GraphQL variables of each request with this operation, in order. */
export const getOperationVariables = async (gateway: Gateway, operation: string) =>
  (await gateway.getRequests('POST', SHOP_API_PATH))
    .filter((request) => request.operation === operation)
    .map(({ body }) => body.variables);

/** Returns the name and variables of each GraphQL mutation that the app has sent to the shop server, in order. */
export const getShopMutations = async (gateway: Gateway) =>
  (await gateway.getRequests('POST', SHOP_API_PATH))
    .filter(({ body }) => body.query.trim().startsWith('mutation'))
    .map(({ operation, body }) => [operation, body.variables]);
