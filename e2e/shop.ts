import type { Page } from '@playwright/test';
import { button } from './fixtures.ts';
import type { Gateway } from './gateway.ts';

/** All that the app asks of the shop server goes here. Its name is the request's `operation`. */
export const SHOP = '/api/shop/graphql/';

/** An id as the shop server writes it: "Product:14" in base64. */
export const toGlobalId = (id: string) => Buffer.from(id).toString('base64');

export const getInvoicePath = (checkout: string) => `/api/shop/v1/shipment/checkouts/${checkout}/invoice/`;

/** Fills her basket, by product, and returns its id. */
export const fillBasket = async (gateway: Gateway, products: Record<string, number>) =>
  (await gateway.control<{ id: string }>('POST', 'basket', products)).id;

/** The button of a card that puts its product into the basket. */
export const addToBasketButton = (page: Page, product: string) =>
  button(page, `افزودن ${product} به سبد خرید`);

/** What was asked of the shop, in order. */
export const getShopOperations = async (gateway: Gateway) =>
  (await gateway.requests('POST', SHOP)).map(({ operation }) => operation);

/** The variables with which an operation came, in order. */
export const getOperationVariables = async (gateway: Gateway, operation: string) =>
  (await gateway.requests('POST', SHOP))
    .filter((request) => request.operation === operation)
    .map(({ body }) => body.variables);

/** What was written to the shop, in order. */
export const getShopMutations = async (gateway: Gateway) =>
  (await gateway.requests('POST', SHOP))
    .filter(({ body }) => body.query.trim().startsWith('mutation'))
    .map(({ operation, body }) => [operation, body.variables]);
