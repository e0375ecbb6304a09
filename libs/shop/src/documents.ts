// Written by "npm run documents" from the ".graphql" files beside it. Change those.

import type { DocumentTypeDecoration } from '@graphql-typed-document-node/core';
/**
 * Adds null but not undefined. Nullable result fields below are written as "field?: T | null", so
 * code that reads them has to cope with both, for example with optional chaining or "== null".
 */
export type Maybe<T> = T | null;
/**
 * Same type as Maybe, used for inputs. Together with "?" it gives a caller two choices that
 * GraphQL keeps apart: leaving a variable out and sending an explicit null. A server may treat the
 * two differently, so don't swap one for the other without checking.
 */
export type InputMaybe<T> = Maybe<T>;
/**
 * Copies each property unchanged, so the variables types resolve to plain object types. Operations
 * without variables pass { [key: string]: never }, which accepts {} but no property that holds a
 * value.
 */
export type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
/**
 * Keeps the other keys as they are and makes the keys in K both optional and nullable. With T = {
 * a: string; b: number } and K = 'a', the result is { b: number; a?: string | null }.
 */
export type MakeOptional<T, K extends keyof T> = Omit<T, K> & { [SubKey in K]?: Maybe<T[SubKey]> };
/**
 * Unlike MakeOptional, the keys in K must still be present and may just be null. With T = { a:
 * string; b: number } and K = 'a', the result is { b: number; a: string | null }.
 */
export type MakeMaybe<T, K extends keyof T> = Omit<T, K> & { [SubKey in K]: Maybe<T[SubKey]> };
export type MakeEmpty<T extends { [key: string]: unknown }, K extends keyof T> = { [_ in K]?: never };
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
/** All built-in and custom scalars, mapped to their actual values */
export type Scalars = {
  /**
   * For this and the other scalars, input is the type in variables and output is the type in
   * results. Ids are strings in both directions, so a numeric id has to be converted before it is
   * passed.
   */
  ID: { input: string; output: string; }
  String: { input: string; output: string; }
  Boolean: { input: boolean; output: boolean; }
  /**
   * Int and Float are both number to TypeScript. The compiler therefore accepts 1.5 for an Int
   * variable such as first, and the error shows up when the server checks the variable.
   */
  Int: { input: number; output: number; }
  Float: { input: number; output: number; }
  /** Date and time in ISO 8601 format. */
  DateTime: { input: string; output: string; }
  /** Text that contains JSON. */
  JSONString: { input: string; output: string; }
  /** Public metadata as an object, with one field per key. */
  Metadata: { input: Record<string, string>; output: Record<string, string>; }
  /** A number that is 0 or higher. */
  PositiveDecimal: { input: number; output: number; }
  /** A file, which is sent as a separate part of a multipart request. */
  Upload: { input: Blob | { uri: string; name: string; type: string }; output: Blob | { uri: string; name: string; type: string }; }
  /**
   * A plain string to the compiler, which does not check the UUID format.
   */
  UUID: { input: string; output: string; }
};

/**
 * Enums are constant objects here, not TypeScript enums. The key is the name for code and the
 * value is the text that GraphQL uses, so ThumbnailFormatEnum.Webp is 'WEBP'. Without "as const"
 * the values would widen to string and the type of the same name would no longer be a union of
 * literals.
 */
export const ThumbnailFormatEnum = {
  Original: 'ORIGINAL',
  Avif: 'AVIF',
  Webp: 'WEBP'
} as const;

/**
 * Resolves to 'ORIGINAL' | 'AVIF' | 'WEBP', so a matching literal is accepted as well as a member
 * of the object. The type may share the object's name because TypeScript keeps types and values in
 * separate namespaces, and one import brings both. The other enums in this module follow the same
 * pattern.
 */
export type ThumbnailFormatEnum = typeof ThumbnailFormatEnum[keyof typeof ThumbnailFormatEnum];
/**
 * Codes in the errors of the wish list and wait list mutations. They arrive as data in a normal
 * response, so a caller sees them by reading the errors list and not by catching an exception.
 */
export const ProductErrorCode = {
  AlreadyExists: 'ALREADY_EXISTS',
  GraphqlError: 'GRAPHQL_ERROR',
  Invalid: 'INVALID',
  NotFound: 'NOT_FOUND',
  Required: 'REQUIRED',
  Unique: 'UNIQUE'
} as const;

export type ProductErrorCode = typeof ProductErrorCode[keyof typeof ProductErrorCode];
/**
 * Read through purchaseSource in VariantDetails. The field is nullable there, so a switch over
 * these two values also needs a branch for a variant without a source.
 */
export const PurchaseSourcesEnum = {
  Direct: 'DIRECT',
  Marketplace: 'MARKETPLACE'
} as const;

export type PurchaseSourcesEnum = typeof PurchaseSourcesEnum[keyof typeof PurchaseSourcesEnum];
/**
 * Tells whether an attribute belongs to a product type or a page type. The attribute fragments
 * return it as nullable.
 */
export const AttributeTypeEnum = {
  ProductType: 'PRODUCT_TYPE',
  PageType: 'PAGE_TYPE'
} as const;

export type AttributeTypeEnum = typeof AttributeTypeEnum[keyof typeof AttributeTypeEnum];
/**
 * The kind of input behind an attribute. AttributesDetails and ShopAttributesDetails select it
 * beside value and richText, which lets a view decide how to show a value. SellerAttributesDetails
 * leaves it out. Note that several keys differ from their values by more than case: DateTime is
 * 'DATE_TIME' and PlainText is 'PLAIN_TEXT'.
 */
export const AttributeInputTypeEnum = {
  Boolean: 'BOOLEAN',
  Date: 'DATE',
  DateTime: 'DATE_TIME',
  Dropdown: 'DROPDOWN',
  File: 'FILE',
  Multiselect: 'MULTISELECT',
  Numeric: 'NUMERIC',
  PlainText: 'PLAIN_TEXT',
  Reference: 'REFERENCE',
  RichText: 'RICH_TEXT',
  Swatch: 'SWATCH'
} as const;

export type AttributeInputTypeEnum = typeof AttributeInputTypeEnum[keyof typeof AttributeInputTypeEnum];
/**
 * Callers of the operations here don't pass this object themselves. The queries build it from
 * single variables: PLPBrandBySlug fills brandSlug and isRestricted, PLPBrand fills brands, and
 * the collection and category pages fill isRestricted.
 */
export type ProductFilterInput = {
  /**
   * A list even for one brand. PLPBrand wraps its single id as [$brandId].
   */
  brands?: InputMaybe<Array<Scalars['ID']['input']>>;
  brandSlug?: InputMaybe<Scalars['String']['input']>;
  /**
   * When the variable behind this field is left out, GraphQL drops the field from the filter
   * object. That is not the same as sending false.
   */
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
};

/**
 * Passed as sortBy in the product queries. The compiler requires a direction but neither field nor
 * label, so { direction: 'ASC' } passes the type check without saying what to sort by.
 */
export type ProductOrder = {
  direction: OrderDirection;
  /**
   * Can be left out, which makes room for an order that is chosen by label.
   */
  field?: InputMaybe<ProductOrderField>;
  /** Name of one of the collection's own sort orders. */
  label?: InputMaybe<Scalars['String']['input']>;
};

/**
 * Shared by ProductOrder and OrderSortingInput, so a change to it reaches both the product lists
 * and the seller's order list.
 */
export const OrderDirection = {
  Asc: 'ASC',
  Desc: 'DESC'
} as const;

export type OrderDirection = typeof OrderDirection[keyof typeof OrderDirection];
/**
 * Some members look alike but are different values on the server, such as LastModified and
 * LastModifiedAt, or Published and PublishedAt. Choose by the value that is sent, not by the key
 * that reads best.
 */
export const ProductOrderField = {
  Category: 'CATEGORY',
  Collection: 'COLLECTION',
  CreatedAt: 'CREATED_AT',
  Date: 'DATE',
  LastModified: 'LAST_MODIFIED',
  LastModifiedAt: 'LAST_MODIFIED_AT',
  MinimalPrice: 'MINIMAL_PRICE',
  Name: 'NAME',
  Price: 'PRICE',
  PublicationDate: 'PUBLICATION_DATE',
  Published: 'PUBLISHED',
  PublishedAt: 'PUBLISHED_AT',
  Rank: 'RANK',
  Rating: 'RATING',
  SalesCount: 'SALES_COUNT',
  Type: 'TYPE'
} as const;

export type ProductOrderField = typeof ProductOrderField[keyof typeof ProductOrderField];
/**
 * Appears in the results of the checkout queries as languageCode. It lists two languages, so an
 * exhaustive switch needs a new branch when the schema gains one.
 */
export const LanguageCodeEnum = {
  En: 'EN',
  Fa: 'FA'
} as const;

export type LanguageCodeEnum = typeof LanguageCodeEnum[keyof typeof LanguageCodeEnum];
/**
 * Has no counterpart to OVERCHARGED, which CheckoutChargeStatusEnum does have. A charge status
 * therefore can't be assigned to this type without narrowing it first, while the other direction
 * compiles.
 */
export const CheckoutAuthorizeStatusEnum = {
  None: 'NONE',
  Partial: 'PARTIAL',
  Full: 'FULL'
} as const;

export type CheckoutAuthorizeStatusEnum = typeof CheckoutAuthorizeStatusEnum[keyof typeof CheckoutAuthorizeStatusEnum];
/**
 * The same four values as OrderChargeStatusEnum. Because both types are unions of literals,
 * TypeScript treats them as one type and won't object when a checkout status is compared with an
 * order status.
 */
export const CheckoutChargeStatusEnum = {
  None: 'NONE',
  Partial: 'PARTIAL',
  Full: 'FULL',
  Overcharged: 'OVERCHARGED'
} as const;

export type CheckoutChargeStatusEnum = typeof CheckoutChargeStatusEnum[keyof typeof CheckoutChargeStatusEnum];
/**
 * Built inside the CheckoutCreate document from its channel variable and an empty list of lines,
 * so callers of that mutation supply just the channel.
 */
export type CheckoutCreateInput = {
  /**
   * Optional in this type, but the CheckoutCreate operation declares its variable as String!, so a
   * caller there can't leave the channel out.
   */
  channel?: InputMaybe<Scalars['String']['input']>;
  /**
   * Must be present but may be empty. CheckoutCreate relies on this: it sends lines: [] and the
   * items follow through CheckoutLinesAdd.
   */
  lines: Array<CheckoutLineInput>;
};

/**
 * One item to put into a checkout. It takes the id of a variant, not of a product, so a variant
 * has to be chosen before CheckoutLinesAdd can run.
 */
export type CheckoutLineInput = {
  variantId: Scalars['ID']['input'];
  quantity: Scalars['Int']['input'];
};

/**
 * Changes a line that already exists. All three fields are optional, so the compiler accepts an
 * object that names neither a line nor a variant, and even {}. The caller has to make sure that
 * the line can be identified.
 */
export type CheckoutLineUpdateInput = {
  /**
   * The id of the checkout line, as returned in Line.id. It differs from the id of the variant in
   * that line, although both are plain strings here.
   */
  lineId?: InputMaybe<Scalars['ID']['input']>;
  variantId?: InputMaybe<Scalars['ID']['input']>;
  quantity?: InputMaybe<Scalars['Int']['input']>;
};

/**
 * Returned in the errors of the mutations that add, delete and update lines. Several codes depend
 * on the state of the shop and not on a mistake in the request, such as INSUFFICIENT_STOCK, so
 * they can occur for a request that worked a moment earlier.
 */
export const CheckoutErrorCode = {
  GraphqlError: 'GRAPHQL_ERROR',
  InsufficientStock: 'INSUFFICIENT_STOCK',
  Invalid: 'INVALID',
  NotFound: 'NOT_FOUND',
  ProductNotPublished: 'PRODUCT_NOT_PUBLISHED',
  ProductUnavailableForPurchase: 'PRODUCT_UNAVAILABLE_FOR_PURCHASE',
  QuantityGreaterThanLimit: 'QUANTITY_GREATER_THAN_LIMIT',
  Required: 'REQUIRED',
  UnavailableVariantInChannel: 'UNAVAILABLE_VARIANT_IN_CHANNEL',
  Unique: 'UNIQUE',
  ZeroQuantity: 'ZERO_QUANTITY'
} as const;

export type CheckoutErrorCode = typeof CheckoutErrorCode[keyof typeof CheckoutErrorCode];
/**
 * Used in checkout errors to tell which address an error is about. The field that holds it is
 * nullable.
 */
export const AddressTypeEnum = {
  Billing: 'BILLING',
  Shipping: 'SHIPPING'
} as const;

export type AddressTypeEnum = typeof AddressTypeEnum[keyof typeof AddressTypeEnum];
/**
 * Canceled is spelled with one L here and in FulfillmentStatus, but as 'CANCELLED' in
 * PaymentChargeStatusEnum and OrderShipmentStatusEnum. Comparing with the member of the right enum
 * avoids a check that silently fails to match.
 */
export const OrderStatus = {
  Canceled: 'CANCELED',
  Draft: 'DRAFT',
  Expired: 'EXPIRED',
  Fulfilled: 'FULFILLED',
  PartiallyFulfilled: 'PARTIALLY_FULFILLED',
  PartiallyReturned: 'PARTIALLY_RETURNED',
  Returned: 'RETURNED',
  Unconfirmed: 'UNCONFIRMED',
  Unfulfilled: 'UNFULFILLED'
} as const;

export type OrderStatus = typeof OrderStatus[keyof typeof OrderStatus];
/**
 * State of one fulfillment, not of the whole order. An order carries a list of fulfillments, each
 * with its own status, next to its single OrderStatus. Names such as FULFILLED and RETURNED occur
 * in both enums, so their types overlap and mixing them up may still compile.
 */
export const FulfillmentStatus = {
  Canceled: 'CANCELED',
  Fulfilled: 'FULFILLED',
  Refunded: 'REFUNDED',
  RefundedAndReturned: 'REFUNDED_AND_RETURNED',
  Replaced: 'REPLACED',
  Returned: 'RETURNED',
  WaitingForApproval: 'WAITING_FOR_APPROVAL'
} as const;

export type FulfillmentStatus = typeof FulfillmentStatus[keyof typeof FulfillmentStatus];
/**
 * How far an order has been paid or refunded. The partial and full steps are separate values, so a
 * test for FULLY_CHARGED alone treats a partly paid order like an unpaid one. The orders also
 * carry isPaid as a ready-made boolean.
 */
export const PaymentChargeStatusEnum = {
  NotCharged: 'NOT_CHARGED',
  Pending: 'PENDING',
  PartiallyCharged: 'PARTIALLY_CHARGED',
  FullyCharged: 'FULLY_CHARGED',
  PartiallyRefunded: 'PARTIALLY_REFUNDED',
  FullyRefunded: 'FULLY_REFUNDED',
  Refused: 'REFUSED',
  Cancelled: 'CANCELLED'
} as const;

export type PaymentChargeStatusEnum = typeof PaymentChargeStatusEnum[keyof typeof PaymentChargeStatusEnum];
/**
 * Where a discount comes from. How its value is to be read is a separate question, which
 * DiscountValueTypeEnum answers.
 */
export const OrderDiscountType = {
  Manual: 'MANUAL',
  OrderPromotion: 'ORDER_PROMOTION',
  Promotion: 'PROMOTION',
  Sale: 'SALE',
  Voucher: 'VOUCHER'
} as const;

export type OrderDiscountType = typeof OrderDiscountType[keyof typeof OrderDiscountType];
/**
 * Decides how a discount value is read: a value of 10 means ten percent with PERCENTAGE and an
 * amount of 10 with FIXED. Showing the number without this field would be ambiguous.
 */
export const DiscountValueTypeEnum = {
  Fixed: 'FIXED',
  Percentage: 'PERCENTAGE'
} as const;

export type DiscountValueTypeEnum = typeof DiscountValueTypeEnum[keyof typeof DiscountValueTypeEnum];
/**
 * Filter of the seller's order list. The SellerOrderList operation passes the object through
 * unchanged, so a field that is set here reaches the server without a change to the document.
 */
export type OrderFilterInput = {
  search?: InputMaybe<Scalars['String']['input']>;
  /**
   * Lists, here and in the next two fields, so one request can ask for several states at a time.
   */
  status?: InputMaybe<Array<OrderStatus>>;
  paymentStatus?: InputMaybe<Array<PaymentChargeStatusEnum>>;
  /**
   * Filters by shipment, which is tracked apart from the order status. An order in the list can
   * have no shipment status, because the result field is nullable.
   */
  shipmentStatus?: InputMaybe<Array<OrderShipmentStatusEnum>>;
  created?: InputMaybe<DateRangeInput>;
};

/**
 * Limits of a time range. Either end can be left out, which the type allows as a half-open request
 * such as "from this time on". The values are DateTime strings and not bare dates, so the time
 * zone in the string affects which orders near midnight match.
 */
export type DateRangeInput = {
  gte?: InputMaybe<Scalars['DateTime']['input']>;
  lte?: InputMaybe<Scalars['DateTime']['input']>;
};

/**
 * Unlike ProductOrder, this type requires a field together with the direction, so a half-filled
 * sort order does not compile.
 */
export type OrderSortingInput = {
  direction: OrderDirection;
  field: OrderSortField;
};

/**
 * CreatedAt and CreationDate are separate values on the server. A column in a table that sorts by
 * one should not be switched to the other on the assumption that they are aliases.
 */
export const OrderSortField = {
  CreatedAt: 'CREATED_AT',
  CreationDate: 'CREATION_DATE',
  Customer: 'CUSTOMER',
  DeliveryDate: 'DELIVERY_DATE',
  FulfillmentStatus: 'FULFILLMENT_STATUS',
  LastModifiedAt: 'LAST_MODIFIED_AT',
  Number: 'NUMBER',
  Payment: 'PAYMENT',
  Rank: 'RANK',
  ShipmentStatus: 'SHIPMENT_STATUS'
} as const;

export type OrderSortField = typeof OrderSortField[keyof typeof OrderSortField];
/**
 * Progress of the delivery. It can be read in both seller order fragments, filtered on in
 * OrderFilterInput and written for many orders at once with OrderShipmentStatusBulkUpdate. The
 * type puts no order on the steps, so it does not stop a caller from sending a status that lies
 * further back.
 */
export const OrderShipmentStatusEnum = {
  Assigned: 'ASSIGNED',
  Cancelled: 'CANCELLED',
  NotDelivered: 'NOT_DELIVERED',
  Pending: 'PENDING',
  PickedUp: 'PICKED_UP',
  ReadyToPickup: 'READY_TO_PICKUP',
  Returned: 'RETURNED',
  ShipmentAccepted: 'SHIPMENT_ACCEPTED',
  ShipmentDone: 'SHIPMENT_DONE',
  ShipmentProcessing: 'SHIPMENT_PROCESSING',
  Started: 'STARTED'
} as const;

export type OrderShipmentStatusEnum = typeof OrderShipmentStatusEnum[keyof typeof OrderShipmentStatusEnum];
/**
 * Consists of the same three literals as CheckoutAuthorizeStatusEnum, so the compiler accepts
 * either type in place of the other.
 */
export const OrderAuthorizeStatusEnum = {
  None: 'NONE',
  Partial: 'PARTIAL',
  Full: 'FULL'
} as const;

export type OrderAuthorizeStatusEnum = typeof OrderAuthorizeStatusEnum[keyof typeof OrderAuthorizeStatusEnum];
/**
 * Adds OVERCHARGED to the three authorization values. A view that handles just none, partial and
 * full has to decide what to show when more was charged than is due.
 */
export const OrderChargeStatusEnum = {
  None: 'NONE',
  Partial: 'PARTIAL',
  Full: 'FULL',
  Overcharged: 'OVERCHARGED'
} as const;

export type OrderChargeStatusEnum = typeof OrderChargeStatusEnum[keyof typeof OrderChargeStatusEnum];
/**
 * The keys are capitalized for code, while the server expects upper case: WeightUnitsEnum.Kg is
 * 'KG'. Sending the key itself would be rejected.
 */
export const WeightUnitsEnum = {
  G: 'G',
  Kg: 'KG',
  Lb: 'LB',
  Oz: 'OZ',
  Tonne: 'TONNE'
} as const;

export type WeightUnitsEnum = typeof WeightUnitsEnum[keyof typeof WeightUnitsEnum];
/**
 * Unit and value are both required, so a bare number without a unit can't be sent.
 */
export type WeightInput = {
  unit: WeightUnitsEnum;
  /**
   * The number is in the given unit and is not converted here: 1.5 with KG and 1500 with G
   * describe the same weight.
   */
  value: Scalars['Float']['input'];
};

/**
 * Size and weight of one package. The OrderWeightSizeUpdate mutation takes a list of these for one
 * order, and both fields are optional, so a package can be sent with just one of them.
 */
export type OrderUpdateWeightSizeInput = {
  /**
   * Free text to the compiler. The schema offers no enum for it here, so a typing error in a size
   * is not caught at compile time.
   */
  size?: InputMaybe<Scalars['String']['input']>;
  weight?: InputMaybe<WeightInput>;
};

/**
 * Both note mutations build this object from their message variable. Callers pass the message
 * directly and don't need this type.
 */
export type OrderNoteInput = {
  message: Scalars['String']['input'];
};

export type FulfillmentCancelInput = {
  /**
   * Optional in the schema's input, but the OrderFulfillmentCancel operation declares its variable
   * as ID!. Through that operation a warehouse must therefore be named.
   */
  warehouseId?: InputMaybe<Scalars['ID']['input']>;
};

/**
 * The schema leaves all four fields optional. The OrderFulfillmentReturnProducts operation is
 * stricter: it requires the fulfillment lines and both booleans, and leaves just orderLines
 * optional, so callers must state whether to refund and whether to include the shipping costs.
 */
export type OrderReturnProductsInput = {
  orderLines?: InputMaybe<Array<OrderReturnLineInput>>;
  fulfillmentLines?: InputMaybe<Array<OrderReturnFulfillmentLineInput>>;
  includeShippingCosts?: InputMaybe<Scalars['Boolean']['input']>;
  refund?: InputMaybe<Scalars['Boolean']['input']>;
};

/**
 * Names a line by its order line id. Its sibling for fulfilled items has the same shape with
 * another key, which keeps the compiler from accepting one in place of the other.
 */
export type OrderReturnLineInput = {
  orderLineId: Scalars['ID']['input'];
  quantity: Scalars['Int']['input'];
};

/**
 * Names a line within a fulfillment. The id comes from fulfillments.lines.id in SellerOrderDetail,
 * not from the orderLine inside it. Both are strings, so the compiler would not notice the wrong
 * one.
 */
export type OrderReturnFulfillmentLineInput = {
  fulfillmentLineId: Scalars['ID']['input'];
  quantity: Scalars['Int']['input'];
};

/**
 * A line of a checkout with what a cart needs to show it. The variant and its product are
 * required, but pricing and the prices within it can each be missing, so a reader needs a check at
 * both levels, as in pricing?.price?.net.amount. The quantity limit and stock numbers can be null
 * too, which is different from 0.
 */
export type LineFragment = { id: string, metafields?: Record<string, string> | null, quantity: number, requiresShipping: boolean, isGift?: boolean | null, variant: { id: string, name: string, quantityLimitPerCustomer?: number | null, quantityAvailable?: number | null, quantityInStock?: number | null, product: { name: string, id: string, sellerName?: string | null, sellerTitle?: string | null, thumbnail?: { url: string } | null }, attributes: Array<{ attribute: { name?: string | null }, values: Array<{ name?: string | null }> }>, pricing?: { price?: { net: { amount: number } } | null, discount?: { net: { amount: number } } | null, priceUndiscounted?: { net: { amount: number } } | null } | null } };

/**
 * What the line mutations return: the new total and the complete list of lines. It has no id,
 * discount or voucher, so it can't replace a checkout from GetCheckout. Merge it into the one that
 * is already held, or fetch the checkout again when the other fields matter.
 */
export type CheckoutUpdateFragment = { totalPrice: { net: { amount: number } }, lines: Array<LineFragment> };

export type LastCheckoutQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * The checkout lies at me.checkouts.edges[0].node. Both me and checkouts can be null, and edges is
 * empty for a user without a checkout, so there are three places to check before the node can be
 * used. The query asks for one entry, so edges holds at most one.
 */
export type LastCheckoutQuery = { me?: { id: string, checkouts?: { edges: Array<{ node: { id: string, metafields?: Record<string, string> | null, created: string, updatedAt: string, note?: string | null, discountName?: string | null, translatedDiscountName?: string | null, voucherCode?: string | null, email?: string | null, isShippingRequired: boolean, quantity: number, stockReservationExpires?: string | null, taxExemption: boolean, token: string, languageCode: LanguageCodeEnum, displayGrossPrices: boolean, authorizeStatus: CheckoutAuthorizeStatusEnum, chargeStatus: CheckoutChargeStatusEnum, totalPrice: { net: { amount: number } }, discount?: { amount: number } | null, lines: Array<LineFragment> } }> } | null } | null };

export type GetCheckoutQueryVariables = Exact<{
  checkoutId: Scalars['ID']['input'];
}>;


/**
 * Selects the same fields as the node in LastCheckoutQuery, so one view can work with a checkout
 * from either query. Keep the two selections alike when a field is added.
 */
export type GetCheckoutQuery = { checkout?: { id: string, metafields?: Record<string, string> | null, created: string, updatedAt: string, note?: string | null, discountName?: string | null, translatedDiscountName?: string | null, voucherCode?: string | null, email?: string | null, isShippingRequired: boolean, quantity: number, stockReservationExpires?: string | null, taxExemption: boolean, token: string, languageCode: LanguageCodeEnum, displayGrossPrices: boolean, authorizeStatus: CheckoutAuthorizeStatusEnum, chargeStatus: CheckoutChargeStatusEnum, totalPrice: { net: { amount: number } }, discount?: { amount: number } | null, lines: Array<LineFragment> } | null };

export type CheckoutCreateMutationVariables = Exact<{
  channel: Scalars['String']['input'];
}>;


/**
 * Carries just the id of the new checkout. Prices and lines come from the line mutations or from
 * GetCheckout.
 */
export type CheckoutCreateMutation = { checkoutCreate?: { checkout?: { id: string } | null } | null };

export type CheckoutLinesAddMutationVariables = Exact<{
  /**
   * One item, not a list. The document wraps it in a list for the server.
   */
  line: CheckoutLineInput;
  checkoutId: Scalars['ID']['input'];
}>;


/**
 * The errors list is required and is empty on success, so test its length: an empty array is still
 * truthy. A rejected item is reported here in a normal response, and checkout may be null in that
 * case. The variants and lines of an error tell which items it refers to.
 */
export type CheckoutLinesAddMutation = { checkoutLinesAdd?: { errors: Array<{ field?: string | null, message?: string | null, code: CheckoutErrorCode, variants?: Array<string> | null, lines?: Array<string> | null, addressType?: AddressTypeEnum | null }>, checkout?: CheckoutUpdateFragment | null } | null };

export type CheckoutLineDeleteMutationVariables = Exact<{
  /**
   * The id of the line in the checkout. Passing the id of the variant compiles, because both are
   * strings, but names something else.
   */
  lineId: Scalars['ID']['input'];
  checkoutId: Scalars['ID']['input'];
}>;


/**
 * Has the same inner shape as the results for adding and updating, so the handling of errors and
 * of the returned checkout can be shared by the three mutations.
 */
export type CheckoutLineDeleteMutation = { checkoutLinesDelete?: { errors: Array<{ field?: string | null, message?: string | null, code: CheckoutErrorCode, variants?: Array<string> | null, lines?: Array<string> | null, addressType?: AddressTypeEnum | null }>, checkout?: CheckoutUpdateFragment | null } | null };

export type CheckoutLineUpdateMutationVariables = Exact<{
  /**
   * Accepts a single update as well as an array, because GraphQL turns a single value into a list
   * of one when a list is expected. { lineId, quantity } and [{ lineId, quantity }] therefore mean
   * the same.
   */
  lines: Array<CheckoutLineUpdateInput> | CheckoutLineUpdateInput;
  checkoutId: Scalars['ID']['input'];
}>;


export type CheckoutLineUpdateMutation = { checkoutLinesUpdate?: { errors: Array<{ field?: string | null, message?: string | null, code: CheckoutErrorCode, variants?: Array<string> | null, lines?: Array<string> | null, addressType?: AddressTypeEnum | null }>, checkout?: CheckoutUpdateFragment | null } | null };

export type CheckoutAssignMutationVariables = Exact<{
  checkoutId: Scalars['ID']['input'];
}>;


/**
 * Returns nothing but the id of the checkout, and the path to it is nullable at two levels,
 * checkoutAssign and checkout.
 */
export type CheckoutAssignMutation = { checkoutAssign?: { checkout?: { id: string } | null } | null };

export type ProductCategoriesQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * The top-level categories, at most 100. A totalCount above the number of edges shows that the
 * list was cut. Metadata comes as a list of key and value pairs, not as an object, so a lookup has
 * to search the list.
 */
export type ProductCategoriesQuery = { categories?: { totalCount?: number | null, edges: Array<{ node: { id: string, name: string, description?: string | null, level: number, metadata: Array<{ key: string, value: string }> } }> } | null };

/**
 * The category can be named by id or by slug. Both are optional, so the compiler also accepts an
 * empty object. The hook useProductSubCategoriesQuery passes the id.
 */
export type ProductsCategoryChildrenParentsQueryVariables = Exact<{
  categoryId?: InputMaybe<Scalars['ID']['input']>;
  categorySlug?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * GraphQL can't follow a chain of unknown length, so the query spells out ten levels of parent.
 * The nearest parent comes first and the chain ends where parent is null. To show a path from the
 * top down, collect the parents and reverse them. An ancestor more than ten levels up would be
 * missing from the result.
 */
export type ProductsCategoryChildrenParentsQuery = { category?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string } | null } | null } | null } | null } | null } | null } | null } | null } | null } | null, children?: { edges: Array<{ node: { name: string, id: string, slug: string, metadata: Array<{ key: string, value: string }> } }> } | null } | null };

export type ProductsCategoryAllLevelChildrenQueryVariables = Exact<{
  categoryId: Scalars['ID']['input'];
}>;


/**
 * Reaches two levels below the requested category: its children and their children. The inner
 * nodes have no children field, so deeper categories need another request with the id of an inner
 * node.
 */
export type ProductsCategoryAllLevelChildrenQuery = { category?: { id: string, slug: string, name: string, children?: { edges: Array<{ node: { id: string, slug: string, name: string, children?: { edges: Array<{ node: { id: string, name: string, slug: string } }> } | null } }> } | null } | null };

/**
 * The fragment is defined on the interface ObjectWithMetadata, so there is one result type for
 * each object type that applies here. This one and the next have the same fields.
 */
type Metadata_Category_Fragment = { metadata: Array<{ key: string, value: string }> };

type Metadata_Order_Fragment = { metadata: Array<{ key: string, value: string }> };

/**
 * Union of the per-object results. OrderDetailsFragment uses the narrower Metadata_Order_Fragment,
 * because there the object type is known.
 */
export type MetadataFragment =
  | Metadata_Category_Fragment
  | Metadata_Order_Fragment
;

/**
 * An amount without its currency. Code that gets just this fragment has to know the currency from
 * elsewhere before it can show a price.
 */
export type MoneyFragment = { amount: number };

/**
 * Net is the price without tax and gross the price with tax. Both are returned so that a view can
 * pick one, but neither carries a currency. Adding a net amount to a gross amount compiles and
 * gives a wrong total.
 */
export type TaxedMoneyFragment = { net: { amount: number }, gross: { amount: number } };

/**
 * Here value is the number that was set for the discount and amount.amount is the money taken off.
 * The two agree for a fixed discount and usually differ for a percentage. The field
 * calculationMode is an alias: the schema calls it valueType.
 */
export type OrderDiscountFragment = { id: string, type: OrderDiscountType, name?: string | null, reason?: string | null, value: number, calculationMode: DiscountValueTypeEnum, amount: { amount: number } };

/**
 * The variant can be null, while productName is a required field of the line itself. A view that
 * takes the name from the line can therefore still show an item whose variant is missing, but
 * needs a check before it reads attributes or the brand. The unit price comes both with and
 * without the discount.
 */
export type OrderLineFragment = { id: string, quantityFulfilled: number, quantityToFulfill: number, quantity: number, productName: string, productSku?: string | null, unitDiscountValue: number, userReview?: { rating?: number | null } | null, variant?: { name: string, id: string, attributes: Array<AttributesDetailsFragment>, product: { id: string, brand?: { name: string } | null } } | null, totalPrice: TaxedMoneyFragment, undiscountedUnitPrice: TaxedMoneyFragment, unitPrice: TaxedMoneyFragment, unitDiscount: { amount: number }, thumbnail?: { url: string } | null };

/**
 * The spread of Metadata stands at the top level of the fragment, which is why its type is joined
 * with "&". Nested spreads show up as named types on their fields instead. The shipping address is
 * nullable, and so is the lines list in each fulfillment.
 */
export type OrderDetailsFragment = (
  { id: string, created: string, customerNote: string, number: string, isPaid: boolean, paymentStatus: PaymentChargeStatusEnum, shippingMethodName?: string | null, userEmail?: string | null, surveySlug?: string | null, status: OrderStatus, discounts: Array<OrderDiscountFragment>, lines: Array<OrderLineFragment>, shippingPrice: TaxedMoneyFragment, total: TaxedMoneyFragment, undiscountedTotal: TaxedMoneyFragment, shippingAddress?: { city: string, firstName: string, lastName: string, phone?: string | null, postalCode: string, streetAddress1: string, streetAddress2: string } | null, fulfillments: Array<{ status: FulfillmentStatus, lines?: Array<{ quantity: number, orderLine?: { id: string } | null }> | null }> }
  & Metadata_Order_Fragment
);

/**
 * The lines are selected twice, directly and through OrderDetails. GraphQL merges equal
 * selections, so the response holds one lines array.
 */
export type OrderDetailsWithMetadataFragment = (
  { lines: Array<OrderLineFragment> }
  & OrderDetailsFragment
);

/**
 * To load the next page, repeat the query with after set to the endCursor of the last response, as
 * long as hasNextPage is true. The server gives the cursors, and a client should pass them back
 * unchanged.
 */
export type MyOrdersQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  /**
   * A plain string, although the status in the result is an OrderStatus. The compiler does not
   * check the text that is passed here.
   */
  status?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * A short form of the orders for a list, without lines or prices. The details come from
 * OrderDetails. Both me and orders can be null, which is not the same as an empty edges array for
 * a user without orders.
 */
export type MyOrdersQuery = { me?: { supportPhoneNumber?: string | null, orders?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ cursor: string, node: { id: string, created: string, status: OrderStatus, number: string, metadata: Array<{ key: string, value: string }>, fulfillments: Array<{ status: FulfillmentStatus }> } }> } | null } | null };

export type OrderDetailsQueryVariables = Exact<{
  code: Scalars['String']['input'];
}>;


/**
 * Null when no order is returned for the code, so a page has to handle a missing order apart from
 * a failed request.
 */
export type OrderDetailsQuery = { orderByCode?: OrderDetailsWithMetadataFragment | null };

/**
 * Equals VariantDetails without purchaseSource. It holds what changes often, such as stock and
 * prices, and is fetched by ProductDetailsRealtime. The limit per customer and both quantities can
 * be null, so a null should not be read as "sold out".
 */
export type ShopVariantRealtimeDetailsFragment = { id: string, name: string, quantityAvailable?: number | null, quantityLimitPerCustomer?: number | null, quantityInStock?: number | null, attributes: Array<{ attribute: { name?: string | null }, values: Array<{ name?: string | null }> }>, pricing?: { price?: { net: { amount: number } } | null, discount?: { net: { amount: number } } | null, priceUndiscounted?: { net: { amount: number } } | null, snappPay?: { icon?: string | null, title?: string | null, description?: string | null, installment?: string | null } | null } | null };

/**
 * Same shape as MediaDetailsFragment and SellerMediaDetailsFragment. TypeScript compares shapes,
 * so one component can take media from any of the three.
 */
export type ShopMediaDetailsFragment = { alt: string, id: string, url: string };

/**
 * Same shape as AttributesDetailsFragment, so values from the cached product query fit code that
 * was written for the full one. A field added to just one of the two fragments ends this.
 */
export type ShopAttributesDetailsFragment = { attribute: { name?: string | null, type?: AttributeTypeEnum | null, slug?: string | null, inputType?: AttributeInputTypeEnum | null }, values: Array<{ id: string, name?: string | null, value?: string | null, richText?: string | null }> };

export type ProductDetailsCachedQueryVariables = Exact<{
  id: Scalars['ID']['input'];
  channel: Scalars['String']['input'];
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * The slower-changing half of a product: texts, pictures, brand and categories, with no price,
 * stock or variants. ProductDetailsRealtime supplies those for the same variables, and both
 * results contain the product id. Fields that change with stock or price belong in the other
 * query, or a cached page shows old values.
 */
export type ProductDetailsCachedQuery = { product?: { id: string, name: string, slug: string, isOriginal?: boolean | null, rating?: number | null, description?: string | null, richTextDescription?: string | null, seoTitle?: string | null, seoDescription?: string | null, sellerName?: string | null, sellerTitle?: string | null, brand?: { name: string, description?: string | null, logo?: string | null, id: string, slug: string } | null, policyCards?: Array<{ key: string, title: string, description?: string | null, icon?: string | null }> | null, media?: Array<ShopMediaDetailsFragment> | null, attributes: Array<ShopAttributesDetailsFragment>, thumbnail?: { url: string, alt?: string | null } | null, category?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string } | null } | null } | null } | null };

export type ProductDetailsRealtimeQueryVariables = Exact<{
  id: Scalars['ID']['input'];
  channel: Scalars['String']['input'];
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * The half that should be fresh: variants with their stock and prices, and the price range. The
 * product can be null here even if the cached query still returns it, so the two results have to
 * be checked separately.
 */
export type ProductDetailsRealtimeQuery = { product?: { id: string, variants?: Array<ShopVariantRealtimeDetailsFragment> | null, pricing?: { priceRange?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null } | null } | null };

/**
 * One page of a brand's products. All variables are optional to the compiler, including the slug,
 * so a caller has to make sure that brandSlug is set when the page is meant for one brand.
 */
export type PlpBrandBySlugQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  brandSlug?: InputMaybe<Scalars['String']['input']>;
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * The products of a brand, but nothing about the brand itself beyond what each product carries.
 * With no products on the page, its name is not in this result.
 */
export type PlpBrandBySlugQuery = { products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: ProductDetailFragment }> } | null };

/**
 * The full attribute details for shop pages. An attribute can have several values, so code that
 * reads values[0] shows just the first, and the array may be empty.
 */
export type AttributesDetailsFragment = { attribute: { name?: string | null, type?: AttributeTypeEnum | null, slug?: string | null, inputType?: AttributeInputTypeEnum | null }, values: Array<{ id: string, name?: string | null, value?: string | null, richText?: string | null }> };

export type MediaDetailsFragment = { alt: string, id: string, url: string };

/**
 * The fullest variant type for the shop. A VariantDetailsInListFragment can be assigned to it,
 * because each field that the list version lacks is optional here. Those fields are then undefined
 * because they were not requested, which says nothing about the real stock.
 */
export type VariantDetailsFragment = { id: string, name: string, quantityAvailable?: number | null, quantityLimitPerCustomer?: number | null, quantityInStock?: number | null, purchaseSource?: PurchaseSourcesEnum | null, attributes: Array<{ attribute: { name?: string | null }, values: Array<{ name?: string | null }> }>, pricing?: { price?: { net: { amount: number } } | null, discount?: { net: { amount: number } } | null, priceUndiscounted?: { net: { amount: number } } | null, snappPay?: { icon?: string | null, title?: string | null, description?: string | null, installment?: string | null } | null } | null };

/**
 * A smaller variant for product lists. It leaves out quantityAvailable, purchaseSource and
 * snappPay, which keeps pages with many products smaller. Load ProductDetails before a decision
 * that depends on one of them.
 */
export type VariantDetailsInListFragment = { id: string, name: string, quantityInStock?: number | null, quantityLimitPerCustomer?: number | null, attributes: Array<{ attribute: { name?: string | null }, values: Array<{ name?: string | null }> }>, pricing?: { price?: { net: { amount: number } } | null, discount?: { net: { amount: number } } | null, priceUndiscounted?: { net: { amount: number } } | null } | null };

/**
 * The product as it appears in lists: brand, collection and category pages, search, wish list and
 * wait list all use it. A field added to this fragment is fetched for each product in all of these
 * lists. The price ranges carry a currency, while discount holds just an amount.
 */
export type ProductDetailFragment = { id: string, name: string, slug: string, isOriginal?: boolean | null, rating?: number | null, description?: string | null, seoTitle?: string | null, seoDescription?: string | null, brand?: { name: string, slug: string } | null, media?: Array<MediaDetailsFragment> | null, attributes: Array<AttributesDetailsFragment>, productType: { id: string, name: string }, thumbnail?: { url: string, alt?: string | null } | null, category?: { id: string, name: string } | null, collections?: Array<{ id: string, name: string, slug: string }> | null, variants?: Array<VariantDetailsInListFragment> | null, pricing?: { priceRangeUndiscounted?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null, discount?: { gross: { amount: number } } | null, priceRange?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null } | null };

export type ProductDetailsQueryVariables = Exact<{
  id: Scalars['ID']['input'];
  channel: Scalars['String']['input'];
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * Cached and realtime data in one result, plus isAddedToWaitList and isAddedToWishList. Those two
 * flags depend on the user, so a copy of this result should not be shared between users. The
 * category comes with up to two levels of parents, fewer than in ProductsCategoryChildrenParents.
 */
export type ProductDetailsQuery = { product?: { id: string, name: string, slug: string, isOriginal?: boolean | null, isAddedToWaitList?: boolean | null, isAddedToWishList?: boolean | null, rating?: number | null, description?: string | null, richTextDescription?: string | null, seoTitle?: string | null, seoDescription?: string | null, sellerName?: string | null, sellerTitle?: string | null, brand?: { name: string, description?: string | null, logo?: string | null, id: string, slug: string } | null, policyCards?: Array<{ key: string, title: string, description?: string | null, icon?: string | null }> | null, media?: Array<MediaDetailsFragment> | null, attributes: Array<AttributesDetailsFragment>, thumbnail?: { url: string, alt?: string | null } | null, category?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string, parent?: { id: string, name: string, slug: string } | null } | null } | null, variants?: Array<VariantDetailsFragment> | null, pricing?: { priceRange?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null } | null } | null };

/**
 * The collection can be named by collectionId or by slug. Both are optional, so the compiler
 * doesn't notice when neither is given.
 */
export type PlpCollectionQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  collectionId?: InputMaybe<Scalars['ID']['input']>;
  slug?: InputMaybe<Scalars['String']['input']>;
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * There are two kinds of nothing here: collection is null when there is none to return, while an
 * existing collection without matching products has an empty edges array. The name and description
 * come again with each page.
 */
export type PlpCollectionQuery = { collection?: { name: string, slug: string, id: string, description?: string | null, products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: ProductDetailFragment }> } | null } | null };

export type PlpCategoryQueryVariables = Exact<{
  /**
   * Used twice in the document: as the page size for the products and as the limit for the
   * subcategories. With first = 20, at most 20 subcategories are returned, however many there are.
   */
  first?: InputMaybe<Scalars['Int']['input']>;
  /**
   * Moves through the products alone. The subcategories have no cursor argument, so they start
   * from the beginning on each page.
   */
  after?: InputMaybe<Scalars['String']['input']>;
  categoryId?: InputMaybe<Scalars['ID']['input']>;
  categorySlug?: InputMaybe<Scalars['String']['input']>;
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
  isRestricted?: InputMaybe<Scalars['Boolean']['input']>;
}>;


/**
 * The category, its direct parent, its subcategories and one page of its products. The parent has
 * no id or slug, so it can be shown but not linked to from this result.
 */
export type PlpCategoryQuery = { category?: { name: string, id: string, slug: string, description?: string | null, parent?: { name: string, description?: string | null } | null, children?: { edges: Array<{ cursor: string, node: { id: string, name: string, slug: string, description?: string | null } }> } | null, products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: ProductDetailFragment }> } | null } | null };

export type PlpBrandQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  /**
   * Required, unlike the ids in the collection and category pages. When just the slug is known,
   * PlpBrandBySlug does the same job.
   */
  brandId: Scalars['ID']['input'];
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * The same shape as PlpBrandBySlugQuery and ProductsListQuery, so one list component can show the
 * result of each of them.
 */
export type PlpBrandQuery = { products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: ProductDetailFragment }> } | null };

/**
 * Searches or lists products across brands and categories. The search text is optional, and
 * without it the query is a plain list. Start again without a cursor when the search or the order
 * changes, because a cursor belongs to the list it came from.
 */
export type ProductsListQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  before?: InputMaybe<Scalars['String']['input']>;
  search?: InputMaybe<Scalars['String']['input']>;
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
}>;


export type ProductsListQuery = { products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: ProductDetailFragment }> } | null };

export type UserWishListQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  before?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * Two ids are close together here: node.id belongs to the entry in the list and node.product.id to
 * the product. WishListAddProduct and WishListRemoveProduct take the product's id.
 */
export type UserWishListQuery = { me?: { wishList?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: { id: string, product: ProductDetailFragment } }> } | null } | null };

export type UserWaitListQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  before?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * Built like UserWishListQuery, but the entries lie under waitList. The same rule holds for the
 * ids: the wait list mutations want node.product.id and not node.id.
 */
export type UserWaitListQuery = { me?: { waitList?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: { id: string, product: ProductDetailFragment } }> } | null } | null };

export type WishListAddProductMutationVariables = Exact<{
  /**
   * The id of the product, not of a variant and not of the entry in the wish list.
   */
  productId: Scalars['ID']['input'];
}>;


/**
 * Returns just the errors, so an empty list is the sign of success. The changed wish list is not
 * part of the result: update isAddedToWishList and a loaded list on the client, or fetch them
 * again.
 */
export type WishListAddProductMutation = { wishListAddProduct?: { errors: Array<{ field?: string | null, message?: string | null, code: ProductErrorCode, values?: Array<string> | null }> } | null };

export type WishListRemoveProductMutationVariables = Exact<{
  productId: Scalars['ID']['input'];
}>;


/**
 * The same error fields as for adding, so both directions of a toggle can share their error
 * handling.
 */
export type WishListRemoveProductMutation = { wishListRemoveProduct?: { errors: Array<{ field?: string | null, message?: string | null, code: ProductErrorCode, values?: Array<string> | null }> } | null };

export type WaitListAddProductMutationVariables = Exact<{
  productId: Scalars['ID']['input'];
}>;


/**
 * Like the wish list result, it holds no list and no product. A client that shows
 * isAddedToWaitList has to change the flag itself or fetch the product again.
 */
export type WaitListAddProductMutation = { waitListAddProduct?: { errors: Array<{ field?: string | null, message?: string | null, code: ProductErrorCode, values?: Array<string> | null }> } | null };

export type WaitListRemoveProductMutationVariables = Exact<{
  productId: Scalars['ID']['input'];
}>;


export type WaitListRemoveProductMutation = { waitListRemoveProduct?: { errors: Array<{ field?: string | null, message?: string | null, code: ProductErrorCode, values?: Array<string> | null }> } | null };

/**
 * An order line for the seller's pages. Prices come as gross amounts with their currency, while
 * the shop's OrderLine has net and gross without one. The two types are therefore not
 * interchangeable. The product and variant names are fields of the line itself, so no variant
 * needs to be loaded to show them.
 */
export type SellerOrderLineFragment = { id: string, productName: string, variantName: string, productSku?: string | null, productVariantId?: string | null, isShippingRequired: boolean, quantity: number, quantityFulfilled: number, unitDiscountReason?: string | null, unitDiscountValue: number, saleId?: string | null, quantityToFulfill: number, unitDiscountType?: DiscountValueTypeEnum | null, voucherCode?: string | null, isGift?: boolean | null, thumbnail?: { url: string, alt?: string | null } | null, unitPrice: { gross: { currency: string, amount: number } }, totalPrice: { gross: { currency: string, amount: number } } };

/**
 * All that the seller's order page shows. The order's own lines have tax and override fields on
 * top of SellerOrderLine, while the orderLine inside a fulfillment has just the shared part and
 * may be null. The ids of fulfillments, their lines and the warehouse are selected as well.
 * Without those ids, the page could not call the mutations for returning or cancelling.
 */
export type SellerOrderDetailFragment = { id: string, metafields?: Record<string, string> | null, created: string, updatedAt: string, status: OrderStatus, trackingClientId: string, shippingMethodName?: string | null, actions: Array<string>, number: string, origin: string, isPaid: boolean, paymentStatus: PaymentChargeStatusEnum, paymentStatusDisplay: string, authorizeStatus: OrderAuthorizeStatusEnum, chargeStatus: OrderChargeStatusEnum, token: string, actualShippingPrice?: number | null, voucherCode?: string | null, customerNote: string, shipmentStatus?: OrderShipmentStatusEnum | null, redirectUrl?: string | null, statusDisplay?: string | null, canFinalize: boolean, userEmail?: string | null, discountName?: string | null, checkoutId?: string | null, code?: string | null, fulfillments: Array<{ id: string, status: FulfillmentStatus, fulfillmentOrder: number, warehouse?: { id: string, name: string } | null, lines?: Array<{ id: string, quantity: number, orderLine?: SellerOrderLineFragment | null }> | null }>, grantedRefunds: Array<{ id: string, reason?: string | null, shippingCostsIncluded: boolean, status: string, amount: { amount: number } }>, shippingMethod?: { id: string, name: string, description?: string | null, providerName?: string | null } | null, packagings?: Array<{ id: string, orderId: string, size?: string | null, weight?: { unit: WeightUnitsEnum, value: number } | null }> | null, lines: Array<(
    { taxRate: number, isPriceOverridden?: boolean | null, translatedProductName: string, translatedVariantName: string, taxClassName?: string | null, undiscountedUnitPrice: { gross: { amount: number } } }
    & SellerOrderLineFragment
  )>, billingAddress?: { id: string, firstName: string, lastName: string, companyName: string, streetAddress1: string, streetAddress2: string, city: string, cityArea: string, postalCode: string, countryArea: string, phone?: string | null } | null, events: Array<{ id: string, date?: string | null, type?: string | null, message?: string | null }> };

/**
 * One row of the seller's order list. The type of metafields suggests free keys, but the document
 * requests four of them. Reading another key compiles and gives undefined, so a new column based
 * on metadata needs its key added to the fragment too.
 */
export type SellerOrderListDetailFragment = { id: string, created: string, updatedAt: string, status: OrderStatus, shippingMethodName?: string | null, collectionPointName?: string | null, number: string, paymentStatus: PaymentChargeStatusEnum, shipmentStatus?: OrderShipmentStatusEnum | null, paymentStatusDisplay: string, authorizeStatus: OrderAuthorizeStatusEnum, chargeStatus: OrderChargeStatusEnum, userEmail?: string | null, isShippingRequired: boolean, checkoutId?: string | null, code?: string | null, metafields?: Record<string, string> | null, user?: { id: string, email: string, firstName: string, lastName: string } | null, billingAddress?: { id: string, firstName: string, lastName: string, city: string, postalCode: string, phone?: string | null, country: { code: string, country: string } } | null, subtotal: { currency: string, gross: { currency: string, amount: number } } };

export type SellerOrderListQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  /**
   * The sort order and the filter are whole objects. Keep both the same while moving through the
   * pages, since a cursor from one order or filter does not fit another.
   */
  sortBy?: InputMaybe<OrderSortingInput>;
  filter?: InputMaybe<OrderFilterInput>;
  after?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * A connection with the usual page info. The total count can be null, so a table should rely on
 * hasNextPage to offer a further page.
 */
export type SellerOrderListQuery = { orders?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: SellerOrderListDetailFragment }> } | null };

export type OrderDetailByCodeQueryVariables = Exact<{
  code: Scalars['String']['input'];
}>;


/**
 * Reads the same server field as OrderDetailsQuery, orderByCode, but with the seller's fields. The
 * two results for one code are different objects, so they must not share a cache entry.
 */
export type OrderDetailByCodeQuery = { orderByCode?: SellerOrderDetailFragment | null };

export type OrderWeightSizeUpdateMutationVariables = Exact<{
  id: Scalars['ID']['input'];
  /**
   * A single package or an array of them. One object is treated by GraphQL as a list with one
   * entry.
   */
  input: Array<OrderUpdateWeightSizeInput> | OrderUpdateWeightSizeInput;
}>;


/**
 * Returns the packages with the same fields as packagings in SellerOrderDetail, so the result can
 * take the place of that list without loading the order again.
 */
export type OrderWeightSizeUpdateMutation = { orderWeightSizeUpdate?: { orderPackagings?: Array<{ id: string, orderId: string, size?: string | null, weight?: { unit: WeightUnitsEnum, value: number } | null }> | null } | null };

/**
 * Both line lists refer to the same order, but with different ids: lines within a fulfillment and
 * lines of the order. The first list is required yet may be empty, which leaves room for a return
 * that consists of order lines alone.
 */
export type OrderFulfillmentReturnProductsMutationVariables = Exact<{
  orderId: Scalars['ID']['input'];
  fulfillmentLines: Array<OrderReturnFulfillmentLineInput> | OrderReturnFulfillmentLineInput;
  orderLines?: InputMaybe<Array<OrderReturnLineInput> | OrderReturnLineInput>;
  refund: Scalars['Boolean']['input'];
  includeShippingCosts: Scalars['Boolean']['input'];
}>;


/**
 * On success, returnFulfillment holds the id of the fulfillment that records the return. The codes
 * are plain strings here and not one of the enums above, so the compiler can't check a comparison
 * with them.
 */
export type OrderFulfillmentReturnProductsMutation = { orderFulfillmentReturnProducts?: { errors: Array<{ field?: string | null, code: string, message?: string | null }>, returnFulfillment?: { id: string } | null } | null };

export type OrderCancelMutationVariables = Exact<{
  id: Scalars['ID']['input'];
}>;


/**
 * Contains the order's status after the call, so a page can show it without a second request. The
 * errors have no code, just a field and a message.
 */
export type OrderCancelMutation = { orderCancel?: { order?: { id: string, status: OrderStatus } | null, errors: Array<{ field?: string | null, message?: string | null }> } | null };

export type OrderFulfillmentCancelMutationVariables = Exact<{
  id: Scalars['ID']['input'];
  /**
   * Required by the operation, although the schema's input type would allow it to be missing.
   */
  warehouseId: Scalars['ID']['input'];
}>;


/**
 * Shows the state of the fulfillment after the call. It has no id, but fulfillmentOrder is also
 * selected in SellerOrderDetail and helps to find the matching entry within the same order.
 */
export type OrderFulfillmentCancelMutation = { orderFulfillmentCancel?: { fulfillment?: { fulfillmentOrder: number, status: FulfillmentStatus, statusDisplay?: string | null } | null } | null };

export type OrderNoteAddMutationVariables = Exact<{
  orderId: Scalars['ID']['input'];
  message: Scalars['String']['input'];
}>;


/**
 * Returns the id of the order and not the note. In SellerOrderDetail, messages are part of events,
 * so load the order again to show the new text.
 */
export type OrderNoteAddMutation = { orderNoteAdd?: { order?: { id: string } | null, errors: Array<{ field?: string | null, message?: string | null }> } | null };

export type OrderNoteUpdateMutationVariables = Exact<{
  /**
   * The id of the note to change. The text goes into message. Both are strings, so swapped values
   * would compile.
   */
  note: Scalars['ID']['input'];
  message: Scalars['String']['input'];
}>;


export type OrderNoteUpdateMutation = { orderNoteUpdate?: { order?: { id: string } | null, errors: Array<{ field?: string | null, message?: string | null }> } | null };

export type OrderShipmentStatusBulkUpdateMutationVariables = Exact<{
  /**
   * One id or many. The same status is applied to the whole list, so orders that need different
   * statuses need separate calls.
   */
  ids: Array<Scalars['ID']['input']> | Scalars['ID']['input'];
  shipmentStatus: OrderShipmentStatusEnum;
}>;


/**
 * A bare count, with no word on which orders it covers. Reload the list to see the new statuses.
 */
export type OrderShipmentStatusBulkUpdateMutation = { orderShipmentStatusBulkUpdate?: { count: number } | null };

export type SendOrderToSnappBoxMutationVariables = Exact<{
  ids: Array<Scalars['ID']['input']> | Scalars['ID']['input'];
}>;


/**
 * The count and the errors are both required and stand side by side, so a count above 0 does not
 * rule out errors. Check both before reporting success. An error can name a warehouse, order lines
 * and variants, which helps to tell the user what to correct.
 */
export type SendOrderToSnappBoxMutation = { sendOrderToSnappBox?: { count: number, errors: Array<{ field?: string | null, message?: string | null, code: string, warehouse?: string | null, orderLines?: Array<string> | null, variants?: Array<string> | null }> } | null };

export type ImportOrderShippingPriceMutationVariables = Exact<{
  /**
   * A file needs a multipart request, since JSON can't hold its contents. The type allows a Blob
   * or an object with uri, name and type.
   */
  file: Scalars['Upload']['input'];
}>;


/**
 * The output file and the errors are independent of each other in the type, so a caller should
 * look at both. The file is given by its url and not by its contents.
 */
export type ImportOrderShippingPriceMutation = { importOrderShippingPrice?: { outputFile?: { url: string } | null, errors: Array<{ field?: string | null, message?: string | null, code: string }> } | null };

export type ExportPodroQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * Gives the address of the exported file, so downloading it takes a second request. The file can
 * be null at two levels, exportPodro and outputFile.
 */
export type ExportPodroQuery = { exportPodro?: { outputFile?: { url: string, contentType?: string | null } | null } | null };

/**
 * The doubled ending comes from naming: the fragment in GraphQL is already called
 * AccountErrorFragment, and "npm run documents" adds Fragment to each fragment's name.
 * UserBaseFragmentFragment is formed in the same way.
 */
export type AccountErrorFragmentFragment = { code: string, field?: string | null, message?: string | null };

export type UserBaseFragmentFragment = { id: string, email: string, firstName: string, lastName: string, isStaff: boolean, userPermissions?: Array<{ code: string, name: string }> | null };

export type SellerProfileQueryVariables = Exact<{ [key: string]: never; }>;


/**
 * The name and email of the user whose session sends the request. A null me has to be handled
 * before any of the fields are read.
 */
export type SellerProfileQuery = { me?: { lastName: string, firstName: string, id: string, email: string } | null };

export type LoginWithoutDetailsMutationVariables = Exact<{
  email: Scalars['String']['input'];
  password: Scalars['String']['input'];
}>;


/**
 * Wrong login data does not have to show up as a failed request: the tokens are nullable and the
 * reasons are in errors. Check that token is present before storing it. The refresh token is the
 * one to pass to TokenRefresh later.
 */
export type LoginWithoutDetailsMutation = { tokenCreate?: { refreshToken?: string | null, token?: string | null, errors: Array<AccountErrorFragmentFragment> } | null };

export type TokenRefreshMutationVariables = Exact<{
  refreshToken: Scalars['String']['input'];
}>;


/**
 * Returns a new token but no new refresh token. The caller keeps the refresh token it already has
 * and must not overwrite it with undefined from this result.
 */
export type TokenRefreshMutation = { tokenRefresh?: { token?: string | null, errors: Array<{ message?: string | null, code: string }> } | null };

/**
 * Variant details for the seller, with sku, expiry date, channels and the stock in each warehouse.
 * Entries in stocks can themselves be null, unlike the entries of the other lists here, so filter
 * them before summing quantities or reading a warehouse name.
 */
export type SellerVariantDetailsFragment = { id: string, name: string, quantityAvailable?: number | null, quantityLimitPerCustomer?: number | null, quantityInStock?: number | null, sku?: string | null, created: string, expiryDate?: string | null, channelListings?: Array<{ channel: { name: string } }> | null, stocks?: Array<{ quantity: number, warehouse: { name: string } } | null> | null, attributes: Array<{ attribute: { name?: string | null }, values: Array<{ name?: string | null }> }>, pricing?: { price?: { net: { amount: number } } | null, discount?: { net: { amount: number } } | null, priceUndiscounted?: { net: { amount: number } } | null } | null };

export type SellerMediaDetailsFragment = { alt: string, id: string, url: string };

/**
 * Leaves out the type, slug, input type and rich text of AttributesDetailsFragment. Code that
 * chooses a view by inputType can't work with it.
 */
export type SellerAttributesDetailsFragment = { attribute: { name?: string | null }, values: Array<{ id: string, name?: string | null, value?: string | null }> };

/**
 * A product in the seller's list. The variants use the same VariantDetailsInList as the shop's
 * lists, so a change to that fragment affects both sides, while media and attributes have their
 * own seller fragments.
 */
export type SellerProductDetailFragment = { id: string, name: string, slug: string, rating?: number | null, description?: string | null, seoTitle?: string | null, seoDescription?: string | null, brand?: { name: string, logo?: string | null } | null, media?: Array<SellerMediaDetailsFragment> | null, attributes: Array<SellerAttributesDetailsFragment>, productType: { id: string, name: string }, thumbnail?: { url: string, alt?: string | null } | null, category?: { id: string, name: string } | null, variants?: Array<VariantDetailsInListFragment> | null, pricing?: { priceRangeUndiscounted?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null, discount?: { gross: { amount: number } } | null, priceRange?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null } | null };

export type SellerProductsListQueryVariables = Exact<{
  first?: InputMaybe<Scalars['Int']['input']>;
  after?: InputMaybe<Scalars['String']['input']>;
  before?: InputMaybe<Scalars['String']['input']>;
  search?: InputMaybe<Scalars['String']['input']>;
  order?: InputMaybe<ProductOrder>;
  channel?: InputMaybe<Scalars['String']['input']>;
}>;


/**
 * Built like ProductsListQuery, but with the seller's version of the product, which has no
 * collections and no isOriginal flag.
 */
export type SellerProductsListQuery = { products?: { totalCount?: number | null, pageInfo: { hasNextPage: boolean, hasPreviousPage: boolean, startCursor?: string | null, endCursor?: string | null }, edges: Array<{ node: SellerProductDetailFragment }> } | null };

export type SellerProductDetailsQueryVariables = Exact<{
  id: Scalars['ID']['input'];
  /**
   * Required here, whereas the seller's list leaves the channel optional. Code that goes from the
   * list to a product has to supply one.
   */
  channel: Scalars['String']['input'];
}>;


/**
 * Variants and batches have the same entry type and can each be null, so one table can show both.
 * Keep track of which list an entry came from, as the type doesn't tell.
 */
export type SellerProductDetailsQuery = { product?: { id: string, name: string, slug: string, commission?: number | null, rating?: number | null, description?: string | null, seoTitle?: string | null, seoDescription?: string | null, brand?: { name: string } | null, media?: Array<SellerMediaDetailsFragment> | null, attributes: Array<SellerAttributesDetailsFragment>, thumbnail?: { url: string, alt?: string | null } | null, category?: { id: string, name: string } | null, variants?: Array<SellerVariantDetailsFragment> | null, batches?: Array<SellerVariantDetailsFragment> | null, pricing?: { priceRange?: { start?: { gross: { amount: number, currency: string } } | null, stop?: { gross: { amount: number, currency: string } } | null } | null } | null, productType: { id: string, name: string } } | null };

export type BatchBulkCreateMutationVariables = Exact<{
  file: Scalars['Upload']['input'];
}>;


/**
 * Errors can come together with an output file. The values of an error help to point at the
 * entries of the uploaded file that were not accepted.
 */
export type BatchBulkCreateMutation = { batchBulkCreate?: { outputFile?: { url: string, contentType?: string | null } | null, errors: Array<{ field?: string | null, message?: string | null, code: string, values?: Array<string> | null }> } | null };

export type InventoryBulkUpdateMutationVariables = Exact<{
  file: Scalars['Upload']['input'];
}>;


/**
 * Differs from the batch result by the attributes list in its errors. Code shared by both uploads
 * has to treat that list as optional.
 */
export type InventoryBulkUpdateMutation = { inventoryBulkUpdate?: { outputFile?: { url: string, contentType?: string | null } | null, errors: Array<{ field?: string | null, message?: string | null, code: string, attributes?: Array<string> | null, values?: Array<string> | null }> } | null };

export type WarehousesQueryVariables = Exact<{
  /**
   * Required, unlike the page sizes of the product and order lists. There is no after variable, so
   * one request has to cover the warehouses that are needed.
   */
  first: Scalars['Int']['input'];
}>;


/**
 * Compare totalCount with the number of edges to see whether first was large enough. There is no
 * page info in this result.
 */
export type WarehousesQuery = { warehouses?: { totalCount?: number | null, edges: Array<{ cursor: string, node: { id: string, name: string, slug: string, email: string, isPrivate: boolean, companyName: string, clickAndCollectOption: string, externalReference?: string | null } }> } | null };

/**
 * Holds the text of an operation or fragment and, in its type parameters, what the server returns
 * and which variables it needs. A function that takes a TypedDocumentString can infer both from
 * its argument, so a query and its types can't drift apart at the call. An instance is a String
 * object and not a primitive: typeof gives 'object', and it has to be converted where a real
 * string is required.
 */
export class TypedDocumentString<TResult, TVariables>
  extends String
  implements DocumentTypeDecoration<TResult, TVariables>
{
  /**
   * Exists for the type checker and is not set by the constructor. It gives TResult and TVariables
   * a place in the type. Without a member that mentions them, documents with different results
   * would look the same to TypeScript and inference would find nothing.
   */
  __apiType?: NonNullable<DocumentTypeDecoration<TResult, TVariables>['__apiType']>;
  /**
   * The primitive text that toString returns.
   */
  private value: string;
  /**
   * Extra facts about the text. The fragments below pass their name as fragmentName, and the
   * operations pass nothing, so the field is undefined for them.
   */
  public __meta__?: Record<string, any> | undefined;

  constructor(value: string, __meta__?: Record<string, any> | undefined) {
    // Fills the built-in String, so that length and methods such as includes work on the instance.
    // It has to run before this is used.
    super(value);
    this.value = value;
    this.__meta__ = __meta__;
  }

  /**
   * Returns the primitive text. Conversions such as String(document) and template literals end up
   * here. The return type keeps the result and variable types attached, so they are not lost when
   * a document is turned into a string.
   */
  override toString(): string & DocumentTypeDecoration<TResult, TVariables> {
    return this.value;
  }
}
/**
 * The PURE mark tells bundlers that the call has no side effects, so documents that an app doesn't
 * import can be dropped. The cast is needed because the constructor's arguments say nothing about
 * the result type. Both hold for the documents that follow. The second type argument is unknown
 * because this fragment declares no variables.
 */
export const LineFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}
    `, {"fragmentName":"Line"}) as unknown as TypedDocumentString<LineFragment, unknown>;
/**
 * The text includes the Line fragment that it spreads, so it is complete by itself. Don't join it
 * with the text of LineFragmentDoc: the fragment would then be defined twice, which GraphQL
 * rejects.
 */
export const CheckoutUpdateFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment CheckoutUpdate on Checkout {
  totalPrice {
    net {
      amount
    }
  }
  lines {
    ...Line
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}`, {"fragmentName":"CheckoutUpdate"}) as unknown as TypedDocumentString<CheckoutUpdateFragment, unknown>;
export const MoneyFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment Money on Money {
  amount
}
    `, {"fragmentName":"Money"}) as unknown as TypedDocumentString<MoneyFragment, unknown>;
/**
 * Defined on the interface, so it can be spread on an object type that implements
 * ObjectWithMetadata, such as Order.
 */
export const MetadataFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment Metadata on ObjectWithMetadata {
  metadata {
    key
    value
  }
}
    `, {"fragmentName":"Metadata"}) as unknown as TypedDocumentString<MetadataFragment, unknown>;
/**
 * The alias in the last field renames valueType for the client. A request for calculationMode
 * without the alias would ask for a field under a name that the client made up.
 */
export const OrderDiscountFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment OrderDiscount on OrderDiscount {
  id
  type
  name
  reason
  value
  amount {
    amount
  }
  calculationMode: valueType
}
    `, {"fragmentName":"OrderDiscount"}) as unknown as TypedDocumentString<OrderDiscountFragment, unknown>;
export const AttributesDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
    `, {"fragmentName":"AttributesDetails"}) as unknown as TypedDocumentString<AttributesDetailsFragment, unknown>;
/**
 * Fragment and type share the name TaxedMoney. GraphQL keeps the two apart, so "...TaxedMoney"
 * refers to the fragment and "on TaxedMoney" to the type.
 */
export const TaxedMoneyFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment TaxedMoney on TaxedMoney {
  net {
    amount
  }
  gross {
    amount
  }
}
    `, {"fragmentName":"TaxedMoney"}) as unknown as TypedDocumentString<TaxedMoneyFragment, unknown>;
/**
 * Spreads TaxedMoney for three prices but contains its definition once. The thumbnail has no size
 * or format argument, so the server's defaults apply, unlike in the product fragments.
 */
export const OrderLineFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment OrderLine on OrderLine {
  id
  quantityFulfilled
  quantityToFulfill
  quantity
  productName
  productSku
  unitDiscountValue
  userReview {
    rating
  }
  variant {
    name
    id
    attributes {
      ...AttributesDetails
    }
    product {
      id
      brand {
        name
      }
    }
  }
  totalPrice {
    ...TaxedMoney
  }
  undiscountedUnitPrice {
    ...TaxedMoney
  }
  unitPrice {
    ...TaxedMoney
  }
  unitDiscount {
    amount
  }
  thumbnail {
    url
  }
}
    fragment TaxedMoney on TaxedMoney {
  net {
    amount
  }
  gross {
    amount
  }
}
fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}`, {"fragmentName":"OrderLine"}) as unknown as TypedDocumentString<OrderLineFragment, unknown>;
/**
 * Brings along the fragments it spreads and also AttributesDetails, which it needs indirectly
 * through OrderLine. Leaving out such an inner fragment would make each operation that uses this
 * text invalid.
 */
export const OrderDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment OrderDetails on Order {
  id
  created
  customerNote
  number
  isPaid
  paymentStatus
  shippingMethodName
  userEmail
  surveySlug
  status
  ...Metadata
  discounts {
    ...OrderDiscount
  }
  lines {
    ...OrderLine
  }
  shippingPrice {
    ...TaxedMoney
  }
  total {
    ...TaxedMoney
  }
  undiscountedTotal {
    ...TaxedMoney
  }
  shippingAddress {
    city
    firstName
    lastName
    phone
    postalCode
    streetAddress1
    streetAddress2
  }
  fulfillments {
    status
    lines {
      quantity
      orderLine {
        id
      }
    }
  }
}
    fragment Metadata on ObjectWithMetadata {
  metadata {
    key
    value
  }
}
fragment TaxedMoney on TaxedMoney {
  net {
    amount
  }
  gross {
    amount
  }
}
fragment OrderDiscount on OrderDiscount {
  id
  type
  name
  reason
  value
  amount {
    amount
  }
  calculationMode: valueType
}
fragment OrderLine on OrderLine {
  id
  quantityFulfilled
  quantityToFulfill
  quantity
  productName
  productSku
  unitDiscountValue
  userReview {
    rating
  }
  variant {
    name
    id
    attributes {
      ...AttributesDetails
    }
    product {
      id
      brand {
        name
      }
    }
  }
  totalPrice {
    ...TaxedMoney
  }
  undiscountedUnitPrice {
    ...TaxedMoney
  }
  unitPrice {
    ...TaxedMoney
  }
  unitDiscount {
    amount
  }
  thumbnail {
    url
  }
}
fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}`, {"fragmentName":"OrderDetails"}) as unknown as TypedDocumentString<OrderDetailsFragment, unknown>;
/**
 * Includes OrderDetails and everything that OrderDetails needs. The order of the definitions
 * doesn't matter to GraphQL, so Metadata may stand before the fragment that spreads it.
 */
export const OrderDetailsWithMetadataFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment OrderDetailsWithMetadata on Order {
  ...OrderDetails
  lines {
    ...OrderLine
  }
}
    fragment Metadata on ObjectWithMetadata {
  metadata {
    key
    value
  }
}
fragment TaxedMoney on TaxedMoney {
  net {
    amount
  }
  gross {
    amount
  }
}
fragment OrderDiscount on OrderDiscount {
  id
  type
  name
  reason
  value
  amount {
    amount
  }
  calculationMode: valueType
}
fragment OrderLine on OrderLine {
  id
  quantityFulfilled
  quantityToFulfill
  quantity
  productName
  productSku
  unitDiscountValue
  userReview {
    rating
  }
  variant {
    name
    id
    attributes {
      ...AttributesDetails
    }
    product {
      id
      brand {
        name
      }
    }
  }
  totalPrice {
    ...TaxedMoney
  }
  undiscountedUnitPrice {
    ...TaxedMoney
  }
  unitPrice {
    ...TaxedMoney
  }
  unitDiscount {
    amount
  }
  thumbnail {
    url
  }
}
fragment OrderDetails on Order {
  id
  created
  customerNote
  number
  isPaid
  paymentStatus
  shippingMethodName
  userEmail
  surveySlug
  status
  ...Metadata
  discounts {
    ...OrderDiscount
  }
  lines {
    ...OrderLine
  }
  shippingPrice {
    ...TaxedMoney
  }
  total {
    ...TaxedMoney
  }
  undiscountedTotal {
    ...TaxedMoney
  }
  shippingAddress {
    city
    firstName
    lastName
    phone
    postalCode
    streetAddress1
    streetAddress2
  }
  fulfillments {
    status
    lines {
      quantity
      orderLine {
        id
      }
    }
  }
}
fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}`, {"fragmentName":"OrderDetailsWithMetadata"}) as unknown as TypedDocumentString<OrderDetailsWithMetadataFragment, unknown>;
/**
 * Attribute names and values are selected without ids or slugs. Code that matches variants by
 * attribute has to compare the names, which are nullable.
 */
export const ShopVariantRealtimeDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment ShopVariantRealtimeDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
    snappPay {
      icon
      title
      description
      installment
    }
  }
}
    `, {"fragmentName":"ShopVariantRealtimeDetails"}) as unknown as TypedDocumentString<ShopVariantRealtimeDetailsFragment, unknown>;
export const ShopMediaDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment ShopMediaDetails on ProductMedia {
  alt
  id
  url
}
    `, {"fragmentName":"ShopMediaDetails"}) as unknown as TypedDocumentString<ShopMediaDetailsFragment, unknown>;
export const ShopAttributesDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment ShopAttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
    `, {"fragmentName":"ShopAttributesDetails"}) as unknown as TypedDocumentString<ShopAttributesDetailsFragment, unknown>;
/**
 * The three prices are separate objects that can each be null: the price, the discount and the
 * price before it. The document doesn't say that the discount is present when the other two
 * differ, so a view should not depend on it.
 */
export const VariantDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment VariantDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  purchaseSource
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
    snappPay {
      icon
      title
      description
      installment
    }
  }
}
    `, {"fragmentName":"VariantDetails"}) as unknown as TypedDocumentString<VariantDetailsFragment, unknown>;
export const MediaDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
    `, {"fragmentName":"MediaDetails"}) as unknown as TypedDocumentString<MediaDetailsFragment, unknown>;
/**
 * Selects what a product card needs. It is part of two product fragments, ProductDetail for the
 * shop and SellerProductDetail for sellers.
 */
export const VariantDetailsInListFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
    `, {"fragmentName":"VariantDetailsInList"}) as unknown as TypedDocumentString<VariantDetailsInListFragment, unknown>;
/**
 * The thumbnail's size and format are fixed in the text, so a caller can't choose them through
 * variables. WEBP is an enum value and stands without quotes in GraphQL. For a range with one
 * price, start and stop hold the same kind of data, so a view can compare their amounts to decide
 * whether to show a range.
 */
export const ProductDetailFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}`, {"fragmentName":"ProductDetail"}) as unknown as TypedDocumentString<ProductDetailFragment, unknown>;
/**
 * Used in two places of SellerOrderDetail: for the lines of the order and for those inside its
 * fulfillments. A field added here appears in both.
 */
export const SellerOrderLineFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerOrderLine on OrderLine {
  id
  productName
  variantName
  productSku
  productVariantId
  isShippingRequired
  quantity
  quantityFulfilled
  unitDiscountReason
  unitDiscountValue
  saleId
  quantityToFulfill
  unitDiscountType
  voucherCode
  isGift
  thumbnail {
    url
    alt
  }
  unitPrice {
    gross {
      currency
      amount
    }
  }
  totalPrice {
    gross {
      currency
      amount
    }
  }
}
    `, {"fragmentName":"SellerOrderLine"}) as unknown as TypedDocumentString<SellerOrderLineFragment, unknown>;
/**
 * The lines spread SellerOrderLine and then add fields such as taxRate. These additions don't
 * reach the lines within fulfillments. To get them there, look up the order's own line with the
 * same id.
 */
export const SellerOrderDetailFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerOrderDetail on Order {
  id
  metafields
  created
  updatedAt
  status
  trackingClientId
  shippingMethodName
  actions
  number
  origin
  isPaid
  paymentStatus
  paymentStatusDisplay
  authorizeStatus
  chargeStatus
  token
  actualShippingPrice
  voucherCode
  customerNote
  shipmentStatus
  redirectUrl
  statusDisplay
  canFinalize
  userEmail
  discountName
  checkoutId
  code
  fulfillments {
    id
    status
    fulfillmentOrder
    warehouse {
      id
      name
    }
    lines {
      id
      quantity
      orderLine {
        ...SellerOrderLine
      }
    }
  }
  grantedRefunds {
    id
    reason
    shippingCostsIncluded
    status
    amount {
      amount
    }
  }
  shippingMethod {
    id
    name
    description
    providerName
  }
  packagings {
    id
    orderId
    size
    weight {
      unit
      value
    }
  }
  lines {
    ...SellerOrderLine
    taxRate
    isPriceOverridden
    translatedProductName
    translatedVariantName
    taxClassName
    undiscountedUnitPrice {
      gross {
        amount
      }
    }
  }
  billingAddress {
    id
    firstName
    lastName
    companyName
    streetAddress1
    streetAddress2
    city
    cityArea
    postalCode
    countryArea
    phone
  }
  events {
    id
    date
    type
    message
  }
}
    fragment SellerOrderLine on OrderLine {
  id
  productName
  variantName
  productSku
  productVariantId
  isShippingRequired
  quantity
  quantityFulfilled
  unitDiscountReason
  unitDiscountValue
  saleId
  quantityToFulfill
  unitDiscountType
  voucherCode
  isGift
  thumbnail {
    url
    alt
  }
  unitPrice {
    gross {
      currency
      amount
    }
  }
  totalPrice {
    gross {
      currency
      amount
    }
  }
}`, {"fragmentName":"SellerOrderDetail"}) as unknown as TypedDocumentString<SellerOrderDetailFragment, unknown>;
/**
 * Asks for four metadata keys by name instead of the whole object, which keeps the list small. The
 * detail fragment above requests metafields without keys.
 */
export const SellerOrderListDetailFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerOrderListDetail on Order {
  id
  created
  updatedAt
  status
  shippingMethodName
  collectionPointName
  number
  paymentStatus
  shipmentStatus
  paymentStatusDisplay
  authorizeStatus
  chargeStatus
  userEmail
  isShippingRequired
  checkoutId
  code
  metafields(
    keys: ["shipment_date", "shipment_start_hour", "shipment_end_hour", "payment_method"]
  )
  user {
    id
    email
    firstName
    lastName
  }
  billingAddress {
    id
    firstName
    lastName
    city
    postalCode
    phone
    country {
      code
      country
    }
  }
  subtotal {
    currency
    gross {
      currency
      amount
    }
  }
}
    `, {"fragmentName":"SellerOrderListDetail"}) as unknown as TypedDocumentString<SellerOrderListDetailFragment, unknown>;
/**
 * Selected by the login mutation. TokenRefresh lists its error fields directly and leaves out
 * field.
 */
export const AccountErrorFragmentFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment AccountErrorFragment on AccountError {
  code
  field
  message
}
    `, {"fragmentName":"AccountErrorFragment"}) as unknown as TypedDocumentString<AccountErrorFragmentFragment, unknown>;
export const UserBaseFragmentFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment UserBaseFragment on User {
  id
  email
  firstName
  lastName
  isStaff
  userPermissions {
    code
    name
  }
}
    `, {"fragmentName":"UserBaseFragment"}) as unknown as TypedDocumentString<UserBaseFragmentFragment, unknown>;
/**
 * Selects stock per warehouse in addition to the totals of the variant. The operation
 * SellerProductDetails uses it for variants as well as for batches.
 */
export const SellerVariantDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerVariantDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  sku
  created
  expiryDate
  channelListings {
    channel {
      name
    }
  }
  stocks {
    warehouse {
      name
    }
    quantity
  }
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
    `, {"fragmentName":"SellerVariantDetails"}) as unknown as TypedDocumentString<SellerVariantDetailsFragment, unknown>;
export const SellerMediaDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerMediaDetails on ProductMedia {
  alt
  id
  url
}
    `, {"fragmentName":"SellerMediaDetails"}) as unknown as TypedDocumentString<SellerMediaDetailsFragment, unknown>;
export const SellerAttributesDetailsFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerAttributesDetails on SelectedAttribute {
  attribute {
    name
  }
  values {
    id
    name
    value
  }
}
    `, {"fragmentName":"SellerAttributesDetails"}) as unknown as TypedDocumentString<SellerAttributesDetailsFragment, unknown>;
/**
 * The commission is not part of this fragment, so the seller's list doesn't have it.
 * SellerProductDetails selects it.
 */
export const SellerProductDetailFragmentDoc = /*#__PURE__*/ new TypedDocumentString(`
    fragment SellerProductDetail on Product {
  id
  name
  slug
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    logo
  }
  media {
    ...SellerMediaDetails
  }
  attributes {
    ...SellerAttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}
    fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment SellerMediaDetails on ProductMedia {
  alt
  id
  url
}
fragment SellerAttributesDetails on SelectedAttribute {
  attribute {
    name
  }
  values {
    id
    name
    value
  }
}`, {"fragmentName":"SellerProductDetail"}) as unknown as TypedDocumentString<SellerProductDetailFragment, unknown>;
/**
 * Needs no id, because the server takes the user from the session. The argument first: 1 limits
 * the result to one checkout in the server's default order. The query sets no sort order itself.
 */
export const LastCheckoutDocument = /*#__PURE__*/ new TypedDocumentString(`
    query LastCheckout {
  me {
    id
    checkouts(first: 1) {
      edges {
        node {
          id
          metafields
          created
          updatedAt
          note
          discountName
          translatedDiscountName
          voucherCode
          email
          isShippingRequired
          quantity
          stockReservationExpires
          taxExemption
          token
          languageCode
          displayGrossPrices
          authorizeStatus
          chargeStatus
          totalPrice {
            net {
              amount
            }
          }
          discount {
            amount
          }
          lines {
            ...Line
          }
        }
      }
    }
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<LastCheckoutQuery, LastCheckoutQueryVariables>;
/**
 * Use this when the id of a checkout is known. Unlike LastCheckout it does not go through me, so
 * the result type doesn't depend on a user being present.
 */
export const GetCheckoutDocument = /*#__PURE__*/ new TypedDocumentString(`
    query GetCheckout($checkoutId: ID!) {
  checkout(id: $checkoutId) {
    id
    metafields
    created
    updatedAt
    note
    discountName
    translatedDiscountName
    voucherCode
    email
    isShippingRequired
    quantity
    stockReservationExpires
    taxExemption
    token
    languageCode
    displayGrossPrices
    authorizeStatus
    chargeStatus
    totalPrice {
      net {
        amount
      }
    }
    discount {
      amount
    }
    lines {
      ...Line
    }
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<GetCheckoutQuery, GetCheckoutQueryVariables>;
/**
 * Creates an empty checkout. The empty list is written into the text because the lines field is
 * required. The id that comes back is what the mutations for lines need, so this has to finish
 * before the first CheckoutLinesAdd.
 */
export const CheckoutCreateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation CheckoutCreate($channel: String!) {
  checkoutCreate(input: {channel: $channel, lines: []}) {
    checkout {
      id
    }
  }
}
    `) as unknown as TypedDocumentString<CheckoutCreateMutation, CheckoutCreateMutationVariables>;
/**
 * The brackets around $line build a list with one item, so adding three variants takes three
 * calls. The response has the complete lines after the change and not just the new one, so it can
 * replace the client's list.
 */
export const CheckoutLinesAddDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation CheckoutLinesAdd($line: CheckoutLineInput!, $checkoutId: ID!) {
  checkoutLinesAdd(lines: [$line], id: $checkoutId) {
    errors {
      field
      message
      code
      variants
      lines
      addressType
    }
    checkout {
      ...CheckoutUpdate
    }
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}
fragment CheckoutUpdate on Checkout {
  totalPrice {
    net {
      amount
    }
  }
  lines {
    ...Line
  }
}`) as unknown as TypedDocumentString<CheckoutLinesAddMutation, CheckoutLinesAddMutationVariables>;
/**
 * Deletes one line per call, again through a list with one entry. The remaining lines come back in
 * checkout, and an empty lines array means that the checkout has become empty.
 */
export const CheckoutLineDeleteDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation CheckoutLineDelete($lineId: ID!, $checkoutId: ID!) {
  checkoutLinesDelete(id: $checkoutId, linesIds: [$lineId]) {
    errors {
      field
      message
      code
      variants
      lines
      addressType
    }
    checkout {
      ...CheckoutUpdate
    }
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}
fragment CheckoutUpdate on Checkout {
  totalPrice {
    net {
      amount
    }
  }
  lines {
    ...Line
  }
}`) as unknown as TypedDocumentString<CheckoutLineDeleteMutation, CheckoutLineDeleteMutationVariables>;
/**
 * Passes $lines on as a list, so several quantities can change in one request, unlike in the
 * mutations for adding and deleting. The errors name the lines they belong to.
 */
export const CheckoutLineUpdateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation CheckoutLineUpdate($lines: [CheckoutLineUpdateInput!]!, $checkoutId: ID!) {
  checkoutLinesUpdate(lines: $lines, id: $checkoutId) {
    errors {
      field
      message
      code
      variants
      lines
      addressType
    }
    checkout {
      ...CheckoutUpdate
    }
  }
}
    fragment Line on CheckoutLine {
  id
  metafields
  quantity
  requiresShipping
  isGift
  variant {
    id
    name
    quantityLimitPerCustomer
    quantityAvailable
    quantityInStock
    product {
      name
      id
      sellerName
      sellerTitle
      thumbnail {
        url
      }
    }
    attributes {
      attribute {
        name
      }
      values {
        name
      }
    }
    pricing {
      price {
        net {
          amount
        }
      }
      discount {
        net {
          amount
        }
      }
      priceUndiscounted {
        net {
          amount
        }
      }
    }
  }
}
fragment CheckoutUpdate on Checkout {
  totalPrice {
    net {
      amount
    }
  }
  lines {
    ...Line
  }
}`) as unknown as TypedDocumentString<CheckoutLineUpdateMutation, CheckoutLineUpdateMutationVariables>;
/**
 * Takes no user as an argument. The request must therefore carry the session of the user it is
 * meant for.
 */
export const CheckoutAssignDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation CheckoutAssign($checkoutId: ID!) {
  checkoutAssign(checkoutId: $checkoutId) {
    checkout {
      id
    }
  }
}
    `) as unknown as TypedDocumentString<CheckoutAssignMutation, CheckoutAssignMutationVariables>;
/**
 * The argument level: 0 selects the categories at the top. The limit of 100 is fixed in the text,
 * and no cursor is requested, so further categories can't be loaded with this query.
 */
export const ProductCategoriesDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductCategories {
  categories(first: 100, level: 0) {
    totalCount
    edges {
      node {
        id
        name
        description
        level
        metadata {
          key
          value
        }
      }
    }
  }
}
    `) as unknown as TypedDocumentString<ProductCategoriesQuery, ProductCategoriesQueryVariables>;
/**
 * The levels are written out one by one because GraphQL forbids fragments that contain themselves.
 * For a category at the third level, the first two parents are filled and the next one is null.
 * The children are the direct ones, at most 100, and they carry metadata, which the parents don't.
 */
export const ProductsCategoryChildrenParentsDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductsCategoryChildrenParents($categoryId: ID, $categorySlug: String) {
  category(id: $categoryId, slug: $categorySlug) {
    id
    name
    slug
    parent {
      id
      name
      slug
      parent {
        id
        name
        slug
        parent {
          id
          name
          slug
          parent {
            id
            name
            slug
            parent {
              id
              name
              slug
              parent {
                id
                name
                slug
                parent {
                  id
                  name
                  slug
                  parent {
                    id
                    name
                    slug
                    parent {
                      id
                      name
                      slug
                      parent {
                        id
                        name
                        slug
                      }
                    }
                  }
                }
              }
            }
          }
        }
      }
    }
    children(first: 100) {
      edges {
        node {
          name
          id
          slug
          metadata {
            key
            value
          }
        }
      }
    }
  }
}
    `) as unknown as TypedDocumentString<ProductsCategoryChildrenParentsQuery, ProductsCategoryChildrenParentsQueryVariables>;
/**
 * Both limits are 100, so the response can hold up to 100 children with 100 children each, which
 * makes 10,000 inner categories. A list that is cut can't be recognized here, because neither
 * totalCount nor page info is selected.
 */
export const ProductsCategoryAllLevelChildrenDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductsCategoryAllLevelChildren($categoryId: ID!) {
  category(id: $categoryId) {
    id
    slug
    name
    children(first: 100) {
      edges {
        node {
          id
          slug
          name
          children(first: 100) {
            edges {
              node {
                id
                name
                slug
              }
            }
          }
        }
      }
    }
  }
}
    `) as unknown as TypedDocumentString<ProductsCategoryAllLevelChildrenQuery, ProductsCategoryAllLevelChildrenQueryVariables>;
/**
 * Here orders hangs below me, so the list belongs to the user of the session. The seller's list
 * uses the separate top-level field orders.
 */
export const MyOrdersDocument = /*#__PURE__*/ new TypedDocumentString(`
    query MyOrders($first: Int, $after: String, $status: String) {
  me {
    supportPhoneNumber
    orders(after: $after, first: $first, status: $status) {
      totalCount
      pageInfo {
        hasNextPage
        hasPreviousPage
        startCursor
        endCursor
      }
      edges {
        cursor
        node {
          id
          created
          status
          number
          metadata {
            key
            value
          }
          fulfillments {
            status
          }
        }
      }
    }
  }
}
    `) as unknown as TypedDocumentString<MyOrdersQuery, MyOrdersQueryVariables>;
/**
 * Finds the order by its code and not by its id. The fragments come along in the text, though the
 * query itself spreads just OrderDetailsWithMetadata.
 */
export const OrderDetailsDocument = /*#__PURE__*/ new TypedDocumentString(`
    query OrderDetails($code: String!) {
  orderByCode(code: $code) {
    ...OrderDetailsWithMetadata
  }
}
    fragment Metadata on ObjectWithMetadata {
  metadata {
    key
    value
  }
}
fragment TaxedMoney on TaxedMoney {
  net {
    amount
  }
  gross {
    amount
  }
}
fragment OrderDiscount on OrderDiscount {
  id
  type
  name
  reason
  value
  amount {
    amount
  }
  calculationMode: valueType
}
fragment OrderLine on OrderLine {
  id
  quantityFulfilled
  quantityToFulfill
  quantity
  productName
  productSku
  unitDiscountValue
  userReview {
    rating
  }
  variant {
    name
    id
    attributes {
      ...AttributesDetails
    }
    product {
      id
      brand {
        name
      }
    }
  }
  totalPrice {
    ...TaxedMoney
  }
  undiscountedUnitPrice {
    ...TaxedMoney
  }
  unitPrice {
    ...TaxedMoney
  }
  unitDiscount {
    amount
  }
  thumbnail {
    url
  }
}
fragment OrderDetails on Order {
  id
  created
  customerNote
  number
  isPaid
  paymentStatus
  shippingMethodName
  userEmail
  surveySlug
  status
  ...Metadata
  discounts {
    ...OrderDiscount
  }
  lines {
    ...OrderLine
  }
  shippingPrice {
    ...TaxedMoney
  }
  total {
    ...TaxedMoney
  }
  undiscountedTotal {
    ...TaxedMoney
  }
  shippingAddress {
    city
    firstName
    lastName
    phone
    postalCode
    streetAddress1
    streetAddress2
  }
  fulfillments {
    status
    lines {
      quantity
      orderLine {
        id
      }
    }
  }
}
fragment OrderDetailsWithMetadata on Order {
  ...OrderDetails
  lines {
    ...OrderLine
  }
}
fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}`) as unknown as TypedDocumentString<OrderDetailsQuery, OrderDetailsQueryVariables>;
/**
 * Takes the same three variables as ProductDetailsRealtime, so one set of values serves both
 * requests. When isRestricted is left out, the argument is not sent to the field at all.
 */
export const ProductDetailsCachedDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductDetailsCached($id: ID!, $channel: String!, $isRestricted: Boolean) {
  product(id: $id, channel: $channel, isRestricted: $isRestricted) {
    id
    name
    slug
    isOriginal
    brand {
      name
      description
      logo
      id
      slug
    }
    policyCards {
      key
      title
      description
      icon
    }
    media {
      ...ShopMediaDetails
    }
    attributes {
      ...ShopAttributesDetails
    }
    rating
    description
    richTextDescription
    seoTitle
    seoDescription
    thumbnail(size: 1024, format: WEBP) {
      url
      alt
    }
    category {
      id
      name
      slug
      parent {
        id
        name
        slug
        parent {
          id
          name
          slug
        }
      }
    }
    sellerName
    sellerTitle
  }
}
    fragment ShopMediaDetails on ProductMedia {
  alt
  id
  url
}
fragment ShopAttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}`) as unknown as TypedDocumentString<ProductDetailsCachedQuery, ProductDetailsCachedQueryVariables>;
/**
 * Small enough to be requested again whenever a product page is opened. It contains no product
 * name or picture, so it can't stand in for the cached query.
 */
export const ProductDetailsRealtimeDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductDetailsRealtime($id: ID!, $channel: String!, $isRestricted: Boolean) {
  product(id: $id, channel: $channel, isRestricted: $isRestricted) {
    id
    variants {
      ...ShopVariantRealtimeDetails
    }
    pricing {
      priceRange {
        start {
          gross {
            amount
            currency
          }
        }
        stop {
          gross {
            amount
            currency
          }
        }
      }
    }
  }
}
    fragment ShopVariantRealtimeDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
    snappPay {
      icon
      title
      description
      installment
    }
  }
}`) as unknown as TypedDocumentString<ProductDetailsRealtimeQuery, ProductDetailsRealtimeQueryVariables>;
/**
 * The operation is named PLPBrandBySlug in GraphQL, while the constant uses Plp. Search logs and
 * network tools for the name in the text, and code for the name of the constant. The other PLP
 * operations differ in the same way.
 */
export const PlpBrandBySlugDocument = /*#__PURE__*/ new TypedDocumentString(`
    query PLPBrandBySlug($first: Int, $after: String, $brandSlug: String, $order: ProductOrder, $channel: String, $isRestricted: Boolean) {
  products(
    filter: {brandSlug: $brandSlug, isRestricted: $isRestricted}
    channel: $channel
    first: $first
    after: $after
    sortBy: $order
  ) {
    totalCount
    pageInfo {
      hasNextPage
      hasPreviousPage
      startCursor
      endCursor
    }
    edges {
      node {
        ...ProductDetail
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<PlpBrandBySlugQuery, PlpBrandBySlugQueryVariables>;
/**
 * Gets the whole product page with one request. It uses the fragments without the Shop prefix, so
 * a field that the split queries need as well has to be added in both places.
 */
export const ProductDetailsDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductDetails($id: ID!, $channel: String!, $isRestricted: Boolean) {
  product(id: $id, channel: $channel, isRestricted: $isRestricted) {
    id
    name
    slug
    isOriginal
    isAddedToWaitList
    isAddedToWishList
    brand {
      name
      description
      logo
      id
      slug
    }
    policyCards {
      key
      title
      description
      icon
    }
    media {
      ...MediaDetails
    }
    attributes {
      ...AttributesDetails
    }
    rating
    description
    richTextDescription
    seoTitle
    seoDescription
    thumbnail(size: 1024, format: WEBP) {
      url
      alt
    }
    category {
      id
      name
      slug
      parent {
        id
        name
        slug
        parent {
          id
          name
          slug
        }
      }
    }
    variants {
      ...VariantDetails
    }
    pricing {
      priceRange {
        start {
          gross {
            amount
            currency
          }
        }
        stop {
          gross {
            amount
            currency
          }
        }
      }
    }
    sellerName
    sellerTitle
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  purchaseSource
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
    snappPay {
      icon
      title
      description
      installment
    }
  }
}`) as unknown as TypedDocumentString<ProductDetailsQuery, ProductDetailsQueryVariables>;
/**
 * The channel is given to the collection and not to its products field, whereas the category page
 * gives it to products. The name, description and id are requested along with each page of
 * products.
 */
export const PlpCollectionDocument = /*#__PURE__*/ new TypedDocumentString(`
    query PLPCollection($first: Int, $after: String, $collectionId: ID, $slug: String, $order: ProductOrder, $channel: String, $isRestricted: Boolean) {
  collection(id: $collectionId, channel: $channel, slug: $slug) {
    name
    slug
    id
    description
    products(
      first: $first
      after: $after
      sortBy: $order
      filter: {isRestricted: $isRestricted}
    ) {
      totalCount
      pageInfo {
        hasNextPage
        hasPreviousPage
        startCursor
        endCursor
      }
      edges {
        node {
          ...ProductDetail
        }
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<PlpCollectionQuery, PlpCollectionQueryVariables>;
/**
 * Both children and products take $first, so a smaller page size also shortens the list of
 * subcategories. The category itself has no channel argument, just its products do.
 */
export const PlpCategoryDocument = /*#__PURE__*/ new TypedDocumentString(`
    query PLPCategory($first: Int, $after: String, $categoryId: ID, $categorySlug: String, $order: ProductOrder, $channel: String, $isRestricted: Boolean) {
  category(id: $categoryId, slug: $categorySlug) {
    name
    id
    slug
    description
    parent {
      name
      description
    }
    children(first: $first) {
      edges {
        cursor
        node {
          id
          name
          slug
          description
        }
      }
    }
    products(
      channel: $channel
      first: $first
      after: $after
      sortBy: $order
      filter: {isRestricted: $isRestricted}
    ) {
      totalCount
      pageInfo {
        hasNextPage
        hasPreviousPage
        startCursor
        endCursor
      }
      edges {
        node {
          ...ProductDetail
        }
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<PlpCategoryQuery, PlpCategoryQueryVariables>;
/**
 * Filters by one brand, which is put into a list of brands. It has no isRestricted variable, so
 * that filter can't be used when the brand is given by id. PLPBrandBySlug offers it.
 */
export const PlpBrandDocument = /*#__PURE__*/ new TypedDocumentString(`
    query PLPBrand($first: Int, $after: String, $brandId: ID!, $order: ProductOrder, $channel: String) {
  products(
    filter: {brands: [$brandId]}
    channel: $channel
    first: $first
    after: $after
    sortBy: $order
  ) {
    totalCount
    pageInfo {
      hasNextPage
      hasPreviousPage
      startCursor
      endCursor
    }
    edges {
      node {
        ...ProductDetail
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<PlpBrandQuery, PlpBrandQueryVariables>;
/**
 * The search text is an argument of products itself and not part of a filter object. This query
 * sends no filter, so results can't be narrowed by brand here.
 */
export const ProductsListDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ProductsList($first: Int, $after: String, $before: String, $search: String, $order: ProductOrder, $channel: String) {
  products(
    first: $first
    after: $after
    before: $before
    sortBy: $order
    channel: $channel
    search: $search
  ) {
    totalCount
    pageInfo {
      hasNextPage
      hasPreviousPage
      startCursor
      endCursor
    }
    edges {
      node {
        ...ProductDetail
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<ProductsListQuery, ProductsListQueryVariables>;
/**
 * The page size counts entries of the list, each with one product. The full ProductDetail is
 * loaded for each entry, so a large first makes for a large response.
 */
export const UserWishListDocument = /*#__PURE__*/ new TypedDocumentString(`
    query UserWishList($first: Int, $after: String, $before: String) {
  me {
    wishList(first: $first, after: $after, before: $before) {
      totalCount
      pageInfo {
        hasNextPage
        hasPreviousPage
        startCursor
        endCursor
      }
      edges {
        node {
          id
          product {
            ...ProductDetail
          }
        }
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<UserWishListQuery, UserWishListQueryVariables>;
/**
 * Differs from UserWishList in the field waitList. The product fields are the same, so both lists
 * can share one card component.
 */
export const UserWaitListDocument = /*#__PURE__*/ new TypedDocumentString(`
    query UserWaitList($first: Int, $after: String, $before: String) {
  me {
    waitList(first: $first, after: $after, before: $before) {
      totalCount
      pageInfo {
        hasNextPage
        hasPreviousPage
        startCursor
        endCursor
      }
      edges {
        node {
          id
          product {
            ...ProductDetail
          }
        }
      }
    }
  }
}
    fragment AttributesDetails on SelectedAttribute {
  attribute {
    name
    type
    slug
    inputType
  }
  values {
    id
    name
    value
    richText
  }
}
fragment MediaDetails on ProductMedia {
  alt
  id
  url
}
fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment ProductDetail on Product {
  id
  name
  slug
  isOriginal
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    slug
  }
  media {
    ...MediaDetails
  }
  attributes {
    ...AttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  collections {
    id
    name
    slug
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<UserWaitListQuery, UserWaitListQueryVariables>;
/**
 * Mutations for both lists take a product id and no user, so they change the list of the session's
 * user.
 */
export const WishListAddProductDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation WishListAddProduct($productId: ID!) {
  wishListAddProduct(productId: $productId) {
    errors {
      field
      message
      code
      values
    }
  }
}
    `) as unknown as TypedDocumentString<WishListAddProductMutation, WishListAddProductMutationVariables>;
export const WishListRemoveProductDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation WishListRemoveProduct($productId: ID!) {
  wishListRemoveProduct(productId: $productId) {
    errors {
      field
      message
      code
      values
    }
  }
}
    `) as unknown as TypedDocumentString<WishListRemoveProductMutation, WishListRemoveProductMutationVariables>;
export const WaitListAddProductDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation WaitListAddProduct($productId: ID!) {
  waitListAddProduct(productId: $productId) {
    errors {
      field
      message
      code
      values
    }
  }
}
    `) as unknown as TypedDocumentString<WaitListAddProductMutation, WaitListAddProductMutationVariables>;
/**
 * Mirrors the mutation for adding. A client that changes its view before the answer arrives has to
 * restore it when errors is not empty.
 */
export const WaitListRemoveProductDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation WaitListRemoveProduct($productId: ID!) {
  waitListRemoveProduct(productId: $productId) {
    errors {
      field
      message
      code
      values
    }
  }
}
    `) as unknown as TypedDocumentString<WaitListRemoveProductMutation, WaitListRemoveProductMutationVariables>;
/**
 * The filter and the sort order go to the server as whole objects. This query moves forward
 * through pages with after and has no before variable, so a client that offers "back" has to
 * remember earlier cursors.
 */
export const SellerOrderListDocument = /*#__PURE__*/ new TypedDocumentString(`
    query SellerOrderList($first: Int, $sortBy: OrderSortingInput, $filter: OrderFilterInput, $after: String) {
  orders(first: $first, after: $after, sortBy: $sortBy, filter: $filter) {
    totalCount
    pageInfo {
      hasNextPage
      hasPreviousPage
      startCursor
      endCursor
    }
    edges {
      node {
        ...SellerOrderListDetail
      }
    }
  }
}
    fragment SellerOrderListDetail on Order {
  id
  created
  updatedAt
  status
  shippingMethodName
  collectionPointName
  number
  paymentStatus
  shipmentStatus
  paymentStatusDisplay
  authorizeStatus
  chargeStatus
  userEmail
  isShippingRequired
  checkoutId
  code
  metafields(
    keys: ["shipment_date", "shipment_start_hour", "shipment_end_hour", "payment_method"]
  )
  user {
    id
    email
    firstName
    lastName
  }
  billingAddress {
    id
    firstName
    lastName
    city
    postalCode
    phone
    country {
      code
      country
    }
  }
  subtotal {
    currency
    gross {
      currency
      amount
    }
  }
}`) as unknown as TypedDocumentString<SellerOrderListQuery, SellerOrderListQueryVariables>;
/**
 * Loads the seller's view of one order by its code. SellerOrderLine is defined once in the text,
 * although the lines of the order and the lines of the fulfillments both spread it.
 */
export const OrderDetailByCodeDocument = /*#__PURE__*/ new TypedDocumentString(`
    query OrderDetailByCode($code: String!) {
  orderByCode(code: $code) {
    ...SellerOrderDetail
  }
}
    fragment SellerOrderLine on OrderLine {
  id
  productName
  variantName
  productSku
  productVariantId
  isShippingRequired
  quantity
  quantityFulfilled
  unitDiscountReason
  unitDiscountValue
  saleId
  quantityToFulfill
  unitDiscountType
  voucherCode
  isGift
  thumbnail {
    url
    alt
  }
  unitPrice {
    gross {
      currency
      amount
    }
  }
  totalPrice {
    gross {
      currency
      amount
    }
  }
}
fragment SellerOrderDetail on Order {
  id
  metafields
  created
  updatedAt
  status
  trackingClientId
  shippingMethodName
  actions
  number
  origin
  isPaid
  paymentStatus
  paymentStatusDisplay
  authorizeStatus
  chargeStatus
  token
  actualShippingPrice
  voucherCode
  customerNote
  shipmentStatus
  redirectUrl
  statusDisplay
  canFinalize
  userEmail
  discountName
  checkoutId
  code
  fulfillments {
    id
    status
    fulfillmentOrder
    warehouse {
      id
      name
    }
    lines {
      id
      quantity
      orderLine {
        ...SellerOrderLine
      }
    }
  }
  grantedRefunds {
    id
    reason
    shippingCostsIncluded
    status
    amount {
      amount
    }
  }
  shippingMethod {
    id
    name
    description
    providerName
  }
  packagings {
    id
    orderId
    size
    weight {
      unit
      value
    }
  }
  lines {
    ...SellerOrderLine
    taxRate
    isPriceOverridden
    translatedProductName
    translatedVariantName
    taxClassName
    undiscountedUnitPrice {
      gross {
        amount
      }
    }
  }
  billingAddress {
    id
    firstName
    lastName
    companyName
    streetAddress1
    streetAddress2
    city
    cityArea
    postalCode
    countryArea
    phone
  }
  events {
    id
    date
    type
    message
  }
}`) as unknown as TypedDocumentString<OrderDetailByCodeQuery, OrderDetailByCodeQueryVariables>;
/**
 * The id is that of the order, while the input describes its packages. The answer has a new list
 * of packages with their own ids, so replace the old list instead of merging by position.
 */
export const OrderWeightSizeUpdateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderWeightSizeUpdate($id: ID!, $input: [OrderUpdateWeightSizeInput!]!) {
  orderWeightSizeUpdate(id: $id, input: $input) {
    orderPackagings {
      id
      orderId
      size
      weight {
        unit
        value
      }
    }
  }
}
    `) as unknown as TypedDocumentString<OrderWeightSizeUpdateMutation, OrderWeightSizeUpdateMutationVariables>;
/**
 * The four input values are separate variables that the document gathers into one input object. If
 * $orderLines is left out, the field is missing from that object. The order's id is called order
 * in the schema and orderId for callers.
 */
export const OrderFulfillmentReturnProductsDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderFulfillmentReturnProducts($orderId: ID!, $fulfillmentLines: [OrderReturnFulfillmentLineInput!]!, $orderLines: [OrderReturnLineInput!], $refund: Boolean!, $includeShippingCosts: Boolean!) {
  orderFulfillmentReturnProducts(
    order: $orderId
    input: {refund: $refund, includeShippingCosts: $includeShippingCosts, fulfillmentLines: $fulfillmentLines, orderLines: $orderLines}
  ) {
    errors {
      field
      code
      message
    }
    returnFulfillment {
      id
    }
  }
}
    `) as unknown as TypedDocumentString<OrderFulfillmentReturnProductsMutation, OrderFulfillmentReturnProductsMutationVariables>;
/**
 * Selects the status, so that a client can update the order it shows. The errors list has to be
 * checked first, because order can be null.
 */
export const OrderCancelDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderCancel($id: ID!) {
  orderCancel(id: $id) {
    order {
      id
      status
    }
    errors {
      field
      message
    }
  }
}
    `) as unknown as TypedDocumentString<OrderCancelMutation, OrderCancelMutationVariables>;
/**
 * Wraps the warehouse id in the input object that the schema asks for, so callers pass two plain
 * ids.
 */
export const OrderFulfillmentCancelDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderFulfillmentCancel($id: ID!, $warehouseId: ID!) {
  orderFulfillmentCancel(id: $id, input: {warehouseId: $warehouseId}) {
    fulfillment {
      fulfillmentOrder
      status
      statusDisplay
    }
  }
}
    `) as unknown as TypedDocumentString<OrderFulfillmentCancelMutation, OrderFulfillmentCancelMutationVariables>;
/**
 * The argument is called order in the schema and takes an id. Compare OrderNoteUpdate, which names
 * the note and not the order.
 */
export const OrderNoteAddDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderNoteAdd($orderId: ID!, $message: String!) {
  orderNoteAdd(order: $orderId, input: {message: $message}) {
    order {
      id
    }
    errors {
      field
      message
    }
  }
}
    `) as unknown as TypedDocumentString<OrderNoteAddMutation, OrderNoteAddMutationVariables>;
/**
 * The type of $note is ID!, which shows that it identifies a note. The order can't be passed here,
 * but its id comes back in the result, so the client knows which order to reload.
 */
export const OrderNoteUpdateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderNoteUpdate($note: ID!, $message: String!) {
  orderNoteUpdate(note: $note, input: {message: $message}) {
    order {
      id
    }
    errors {
      field
      message
    }
  }
}
    `) as unknown as TypedDocumentString<OrderNoteUpdateMutation, OrderNoteUpdateMutationVariables>;
/**
 * Updates many orders in one request. The result has no errors field, so compare the count with
 * what was expected and reload the orders when in doubt.
 */
export const OrderShipmentStatusBulkUpdateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation OrderShipmentStatusBulkUpdate($ids: [ID!]!, $shipmentStatus: OrderShipmentStatusEnum!) {
  orderShipmentStatusBulkUpdate(ids: $ids, shipmentStatus: $shipmentStatus) {
    count
  }
}
    `) as unknown as TypedDocumentString<OrderShipmentStatusBulkUpdateMutation, OrderShipmentStatusBulkUpdateMutationVariables>;
/**
 * Takes several orders at once and reports problems in a list, not as a failed request. Warehouse,
 * order lines and variants are selected so that each problem can be traced to its items.
 */
export const SendOrderToSnappBoxDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation SendOrderToSnappBox($ids: [ID!]!) {
  sendOrderToSnappBox(ids: $ids) {
    count
    errors {
      field
      message
      code
      warehouse
      orderLines
      variants
    }
  }
}
    `) as unknown as TypedDocumentString<SendOrderToSnappBoxMutation, SendOrderToSnappBoxMutationVariables>;
/**
 * The variable $file has to be sent as a part of a multipart request. Putting a Blob into a JSON
 * body would turn it into an empty object.
 */
export const ImportOrderShippingPriceDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation ImportOrderShippingPrice($file: Upload!) {
  importOrderShippingPrice(file: $file) {
    outputFile {
      url
    }
    errors {
      field
      message
      code
    }
  }
}
    `) as unknown as TypedDocumentString<ImportOrderShippingPriceMutation, ImportOrderShippingPriceMutationVariables>;
/**
 * A query without variables. Client caches often key a result by query and variables, so a
 * repeated export would get the same key and may need an explicit refetch.
 */
export const ExportPodroDocument = /*#__PURE__*/ new TypedDocumentString(`
    query ExportPodro {
  exportPodro {
    outputFile {
      url
      contentType
    }
  }
}
    `) as unknown as TypedDocumentString<ExportPodroQuery, ExportPodroQueryVariables>;
export const SellerProfileDocument = /*#__PURE__*/ new TypedDocumentString(`
    query SellerProfile {
  me {
    lastName
    firstName
    id
    email
  }
}
    `) as unknown as TypedDocumentString<SellerProfileQuery, SellerProfileQueryVariables>;
/**
 * Gets both tokens but nothing about the user. The profile comes from SellerProfile, which has to
 * run after the new token is in use.
 */
export const LoginWithoutDetailsDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation loginWithoutDetails($email: String!, $password: String!) {
  tokenCreate(email: $email, password: $password) {
    refreshToken
    token
    errors {
      ...AccountErrorFragment
    }
  }
}
    fragment AccountErrorFragment on AccountError {
  code
  field
  message
}`) as unknown as TypedDocumentString<LoginWithoutDetailsMutation, LoginWithoutDetailsMutationVariables>;
/**
 * Takes the refresh token as a variable, so it does not depend on the old token still being valid.
 * The errors include a code, which tells an expired session from another failure more reliably
 * than the message.
 */
export const TokenRefreshDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation tokenRefresh($refreshToken: String!) {
  tokenRefresh(refreshToken: $refreshToken) {
    token
    errors {
      message
      code
    }
  }
}
    `) as unknown as TypedDocumentString<TokenRefreshMutation, TokenRefreshMutationVariables>;
/**
 * Has the same variables and arguments as ProductsList, so paging and search can share code. Just
 * the fragment for the products differs.
 */
export const SellerProductsListDocument = /*#__PURE__*/ new TypedDocumentString(`
    query SellerProductsList($first: Int, $after: String, $before: String, $search: String, $order: ProductOrder, $channel: String) {
  products(
    first: $first
    after: $after
    before: $before
    sortBy: $order
    channel: $channel
    search: $search
  ) {
    totalCount
    pageInfo {
      hasNextPage
      hasPreviousPage
      startCursor
      endCursor
    }
    edges {
      node {
        ...SellerProductDetail
      }
    }
  }
}
    fragment VariantDetailsInList on ProductVariant {
  id
  name
  quantityInStock
  quantityLimitPerCustomer
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment SellerMediaDetails on ProductMedia {
  alt
  id
  url
}
fragment SellerAttributesDetails on SelectedAttribute {
  attribute {
    name
  }
  values {
    id
    name
    value
  }
}
fragment SellerProductDetail on Product {
  id
  name
  slug
  rating
  description
  seoTitle
  seoDescription
  brand {
    name
    logo
  }
  media {
    ...SellerMediaDetails
  }
  attributes {
    ...SellerAttributesDetails
  }
  productType {
    id
    name
  }
  thumbnail(size: 1024, format: WEBP) {
    url
    alt
  }
  category {
    id
    name
  }
  variants {
    ...VariantDetailsInList
  }
  pricing {
    priceRangeUndiscounted {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
    discount {
      gross {
        amount
      }
    }
    priceRange {
      start {
        gross {
          amount
          currency
        }
      }
      stop {
        gross {
          amount
          currency
        }
      }
    }
  }
}`) as unknown as TypedDocumentString<SellerProductsListQuery, SellerProductsListQueryVariables>;
/**
 * Selects variants and batches with the same fragment, so both contain stocks, expiry date and
 * prices. There is no isRestricted argument, unlike in the shop's product query.
 */
export const SellerProductDetailsDocument = /*#__PURE__*/ new TypedDocumentString(`
    query SellerProductDetails($id: ID!, $channel: String!) {
  product(id: $id, channel: $channel) {
    id
    name
    slug
    commission
    brand {
      name
    }
    media {
      ...SellerMediaDetails
    }
    attributes {
      ...SellerAttributesDetails
    }
    rating
    description
    seoTitle
    seoDescription
    thumbnail(size: 1024, format: WEBP) {
      url
      alt
    }
    category {
      id
      name
    }
    variants {
      ...SellerVariantDetails
    }
    batches {
      ...SellerVariantDetails
    }
    pricing {
      priceRange {
        start {
          gross {
            amount
            currency
          }
        }
        stop {
          gross {
            amount
            currency
          }
        }
      }
    }
    productType {
      id
      name
    }
  }
}
    fragment SellerVariantDetails on ProductVariant {
  id
  name
  quantityAvailable
  quantityLimitPerCustomer
  quantityInStock
  sku
  created
  expiryDate
  channelListings {
    channel {
      name
    }
  }
  stocks {
    warehouse {
      name
    }
    quantity
  }
  attributes {
    attribute {
      name
    }
    values {
      name
    }
  }
  pricing {
    price {
      net {
        amount
      }
    }
    discount {
      net {
        amount
      }
    }
    priceUndiscounted {
      net {
        amount
      }
    }
  }
}
fragment SellerMediaDetails on ProductMedia {
  alt
  id
  url
}
fragment SellerAttributesDetails on SelectedAttribute {
  attribute {
    name
  }
  values {
    id
    name
    value
  }
}`) as unknown as TypedDocumentString<SellerProductDetailsQuery, SellerProductDetailsQueryVariables>;
/**
 * Sends the whole file in one request. The result offers an output file by url and content type,
 * so a client can offer it for download next to the list of errors.
 */
export const BatchBulkCreateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation BatchBulkCreate($file: Upload!) {
  batchBulkCreate(file: $file) {
    outputFile {
      url
      contentType
    }
    errors {
      field
      message
      code
      values
    }
  }
}
    `) as unknown as TypedDocumentString<BatchBulkCreateMutation, BatchBulkCreateMutationVariables>;
/**
 * Works like BatchBulkCreate with one more field in its errors, attributes. Keep this difference
 * in mind when the two share a component for uploads.
 */
export const InventoryBulkUpdateDocument = /*#__PURE__*/ new TypedDocumentString(`
    mutation InventoryBulkUpdate($file: Upload!) {
  inventoryBulkUpdate(file: $file) {
    outputFile {
      url
      contentType
    }
    errors {
      field
      message
      code
      attributes
      values
    }
  }
}
    `) as unknown as TypedDocumentString<InventoryBulkUpdateMutation, InventoryBulkUpdateMutationVariables>;
/**
 * Returns the warehouses with their ids, which OrderFulfillmentCancel needs as warehouseId. No
 * sort order is requested, so a view that needs a fixed order has to sort the names itself.
 */
export const WarehousesDocument = /*#__PURE__*/ new TypedDocumentString(`
    query Warehouses($first: Int!) {
  warehouses(first: $first) {
    totalCount
    edges {
      cursor
      node {
        id
        name
        slug
        email
        isPrivate
        companyName
        clickAndCollectOption
        externalReference
      }
    }
  }
}
    `) as unknown as TypedDocumentString<WarehousesQuery, WarehousesQueryVariables>;
