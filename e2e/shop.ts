import type { Page } from '@playwright/test';
import type { Gateway } from './gateway.ts';
import { button } from './journey.ts';

/** All that the app asks of the shop server goes here. Its name is the request's `operation`. */
export const SHOP = '/api/shop/graphql/';

/** An id as the shop server writes it: "Product:14" in base64. */
export const idOf = (id: string) => Buffer.from(id).toString('base64');

export const invoiceOf = (checkout: string) => `/api/shop/v1/shipment/checkouts/${checkout}/invoice/`;

/** Fills her basket, by product, and returns its id. */
export const fill = async (gateway: Gateway, products: Record<string, number>) =>
  (await gateway.control<{ id: string }>('POST', 'basket', products)).id;

/** The button of a card that puts its product into the basket. */
export const plusOf = (page: Page, product: string) => button(page, `افزودن ${product} به سبد خرید`);

/** What was asked of the shop, in order. */
export const operations = async (gateway: Gateway) =>
  (await gateway.requests('POST', SHOP)).map(({ operation }) => operation);

/** The variables with which an operation came, in order. */
export const asked = async (gateway: Gateway, operation: string) =>
  (await gateway.requests('POST', SHOP))
    .filter((request) => request.operation === operation)
    .map(({ body }) => body.variables);

/** What was written to the shop, in order. */
export const written = async (gateway: Gateway) =>
  (await gateway.requests('POST', SHOP))
    .filter(({ body }) => body.query.trim().startsWith('mutation'))
    .map(({ operation, body }) => [operation, body.variables]);
