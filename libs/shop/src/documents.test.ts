/*
 * Parses and validates the operation texts of documents.ts against schema.graphql and then checks
 * that the expected names are exported. Both parts read the module's runtime exports, so types,
 * which leave no value behind, play no part.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, parse, validate } from 'graphql';
import * as documents from './documents';

const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));
/**
 * Names such as LineFragmentDoc end in Doc, not Document, and are left out: a fragment alone fails
 * validation as an unused fragment.
 */
const operations = Object.entries(documents).filter(([name]) => name.endsWith('Document'));

// This test checks the file that "npm run documents" generates: each operation must contain each of its fragments
// exactly once.
test.each(operations)('%s is a valid operation', (_name, document) => {
  // String() is needed because the export is a String object and parse wants a primitive string.
  expect(validate(schema, parse(String(document)))).toEqual([]);
});

const FRAGMENTS = `
  Line CheckoutUpdate Money Metadata OrderDiscount AttributesDetails TaxedMoney OrderLine OrderDetails
  OrderDetailsWithMetadata ShopVariantRealtimeDetails ShopMediaDetails ShopAttributesDetails
  VariantDetails MediaDetails VariantDetailsInList ProductDetail SellerOrderLine SellerOrderDetail
  SellerOrderListDetail AccountErrorFragment UserBaseFragment SellerVariantDetails SellerMediaDetails
  SellerAttributesDetails SellerProductDetail
`;
const OPERATIONS = `
  LastCheckout GetCheckout CheckoutCreate CheckoutLinesAdd CheckoutLineDelete CheckoutLineUpdate
  CheckoutAssign ProductCategories ProductsCategoryChildrenParents ProductsCategoryAllLevelChildren
  MyOrders OrderDetails ProductDetailsCached ProductDetailsRealtime PlpBrandBySlug ProductDetails
  PlpCollection PlpCategory PlpBrand ProductsList UserWishList UserWaitList WishListAddProduct
  WishListRemoveProduct WaitListAddProduct WaitListRemoveProduct SellerOrderList OrderDetailByCode
  OrderWeightSizeUpdate OrderFulfillmentReturnProducts OrderCancel OrderFulfillmentCancel OrderNoteAdd
  OrderNoteUpdate OrderShipmentStatusBulkUpdate SendOrderToSnappBox ImportOrderShippingPrice ExportPodro
  SellerProfile LoginWithoutDetails TokenRefresh SellerProductsList SellerProductDetails BatchBulkCreate
  InventoryBulkUpdate Warehouses
`;

test('other programs can import all fragments and operations by their names', () => {
  // A list without words would make match return null, hence the empty array. UserBaseFragment
  // becomes UserBaseFragmentFragmentDoc.
  const toNames = (names: string, suffix: string) => names.match(/\w+/g)?.map((name) => name + suffix) ?? [];
  const expectedNames = [...toNames(FRAGMENTS, 'FragmentDoc'), ...toNames(OPERATIONS, 'Document')];
  // arrayContaining lets further exports pass, such as the enum objects; a missing name fails.
  expect(Object.keys(documents)).toEqual(expect.arrayContaining(expectedNames));
});
