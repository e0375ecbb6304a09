import { buildInvoiceQuery, encodeUrl, type Id } from '../client/path';

/** Paths of the shop's REST API. Products, baskets, orders and saved lists use GraphQL instead: see `libs/shop`. */
export const SHOP_URLS = {
  GET_NESTED_PRODUCT_CATEGORIES: (category: Id) => encodeUrl`shop/v1/saleor/categories/${category}/`,
  PRODUCT_SEARCH: 'shop/v1/search/products/',
  PRODUCT_SEARCH_CLICK: 'shop/v1/search/products/click/',
  E_COMMERCE_SEARCH_FACETS: 'shop/v1/search/products/facets/',
  E_COMMERCE_POPULAR_SEARCHES: 'shop/v1/search/popular-searches/',
  E_COMMERCE_USER_RECENT_SEARCHES: 'shop/v1/search/user-recent-searches/',
  E_COMMERCE_SEARCH_ACTIVE_BANNERS: 'shop/v1/search/banner/',
  E_COMMERCE_PRODUCT_REVIEWS: (product: Id) => encodeUrl`shop/v1/review/products/${product}/reviews/`,
  E_COMMERCE_ADD_REVIEW: (orderCode: Id) => encodeUrl`shop/v1/review/orders/${orderCode}/reviews/`,
  ADDRESS_LIST: 'shop/v1/address/',
  GET_ADDRESS: (addressId: Id) => encodeUrl`shop/v1/address/${addressId}/`,
  CREATE_ADDRESS: 'shop/v1/address/create-address/',
  UPDATE_ADDRESS: (addressId: Id) => encodeUrl`shop/v1/address/${addressId}/update/`,
  DELETE_ADDRESS: (addressId: Id) => encodeUrl`shop/v1/address/${addressId}/delete/`,
  LATEST_ADDRESS: 'shop/v1/address/latest/',
  SET_ADDRESS: 'shop/v1/address/set/',
  GET_CHECKOUT_ADDRESS: (checkoutId: Id) => encodeUrl`shop/v4/address/checkout-address/${checkoutId}/`,
  SHIPPING_METHOD_METADATA: 'shop/v2/shipment/shipping_method_metadata/',
  SET_SHIPPING_METHOD_SELECTION: 'shop/v1/shipment/shipping-method-selection/',
  TIME_SLOTS: 'shop/v2/shipment/time-slots/',
  GET_CHECKOUT_SUMMARY: (checkoutId: Id, page: string, discountCode?: string) =>
    encodeUrl`shop/v1/shipment/checkout/${checkoutId}/summary/?page=${page}` +
    buildInvoiceQuery(discountCode),
  GET_CHECKOUT_INVOICE: (checkoutId: Id, page: string, discountCode?: string, paymentParameters?: string[]) =>
    encodeUrl`shop/v1/shipment/checkouts/${checkoutId}/invoice/?page=${page}` +
    buildInvoiceQuery(discountCode, paymentParameters),
  CHECKOUT_ID_TO_ORDER_CODE: (checkoutId: Id) => encodeUrl`shop/v1/shipment/${checkoutId}/order-code/`,
  E_COMMERCE_DISCOUNT_USER_VOUCHERS: 'shop/v1/discount/user-vouchers/',
};
