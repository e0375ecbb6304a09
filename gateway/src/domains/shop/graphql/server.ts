import {
  type ProductDetailFragment,
  ProductsListDocument,
  type TypedDocumentString,
} from '@mirvela/shop/src/documents';
import { buildSchema, type ExecutionResult, graphql } from 'graphql';
import { defineDomain, unconvertedResponse } from '../../../domain.ts';
import { readPackageFile } from '../../../packages.ts';
import { shouldReturnNull } from '../../../replaceOptionalFieldsWithNull.ts';
import type { Simulation } from '../../../simulation.ts';
import { getSurveyRating } from '../../survey.ts';
import { createBasket, setQuantity } from './basket.ts';
import { encodeIdIfReadable } from './ids.ts';
import { resolvers, type ShopContext } from './resolvers.ts';
import { createShopState, findProduct, type ShopState } from './state.ts';

const schema = buildSchema(readPackageFile('@mirvela/shop/src/schema.graphql').toString());

type GraphQLRequest = { query: string; variables?: Record<string, unknown>; operationName?: string };

const executeRequest = (
  { query, variables, operationName }: GraphQLRequest,
  shopContext: ShopContext,
  maxDepthOfNullValues?: number,
) =>
  graphql({
    schema,
    source: query,
    variableValues: variables,
    operationName,
    contextValue: shopContext,
    fieldResolver: (record, args, context, { parentType, fieldName, returnType, operation }) => {
      // Tests can make the server return null for optional fields. Root fields and mutations always return data.
      const isNestedField = operation.operation === 'query' && parentType.name !== 'Query';
      if (
        maxDepthOfNullValues !== undefined &&
        isNestedField &&
        shouldReturnNull(returnType, fieldName, maxDepthOfNullValues)
      )
        return null;
      const resolveField = resolvers[parentType.name]?.[fieldName];
      return resolveField ? resolveField(record, args, context) : record[fieldName];
    },
  });

const createShopContext = (simulation: Simulation, state: ShopState, accountId: string): ShopContext => ({
  state,
  accountId,
  now: simulation.now(),
  getRating: (line) => getSurveyRating(simulation, 'product', line, accountId),
});

/** The GraphQL server of the shop. */
export const shop = defineDomain<ShopState>({
  name: 'shop',
  // All accounts share this state, because they buy from the same stock and can share baskets by link.
  isSharedByAllAccounts: true,
  createState: (seed, simulation, accountId) => createShopState(seed, accountId, simulation.now()),
  routes: {
    'POST shop/graphql/': async ({ rawBody, accountId }, state, simulation) =>
      unconvertedResponse(
        await executeRequest(
          rawBody as GraphQLRequest,
          createShopContext(simulation, state, accountId),
          simulation.maxDepthOfNullValues,
        ),
      ),
  },
  testControls: {
    /** Sets the stock of all variants of a product: `{product: "Product:11", quantity}`. */
    'POST stock'({ body }, state) {
      const product = findProduct(state, encodeIdIfReadable(String(body.product)));
      for (const variant of product?.variants ?? []) variant.stock = body.quantity;
      return { found: Boolean(product) };
    },
    /** Sets quantities in the user's basket: `{"Product:101": 5}`. Uses each product's first variant in stock. */
    'POST basket'({ body, accountId }, state, simulation) {
      const basket =
        state.baskets.find((item) => item.accountId === accountId) ??
        createBasket(state, accountId, simulation.now());
      for (const [id, quantity] of Object.entries<number>(body)) {
        const variant = findProduct(state, encodeIdIfReadable(id))?.variants.find(({ stock }) => stock > 0);
        if (variant) setQuantity(state, basket, variant.id, () => quantity);
      }
      return { id: basket.id };
    },
  },
});

/** Runs one of the app's GraphQL documents. Other domains use it to read products, baskets and orders. */
export async function queryShop<Data, Variables>(
  simulation: Simulation,
  accountId: string,
  document: TypedDocumentString<Data, Variables>,
  variables?: Variables,
): Promise<Data> {
  const request = { query: document.toString(), variables: variables as GraphQLRequest['variables'] };
  const shopContext = createShopContext(simulation, simulation.getState(shop), accountId);
  const { data, errors } = (await executeRequest(request, shopContext)) as ExecutionResult<Data>;
  if (errors || !data) throw new Error(`The shop refused: ${errors?.[0]?.message}`);
  return data;
}

export type ShopProduct = ProductDetailFragment;

/** Returns all products with the fields that the app's product lists request. */
export async function listProducts(simulation: Simulation, accountId: string): Promise<ShopProduct[]> {
  const { products } = await queryShop(simulation, accountId, ProductsListDocument, { channel: 'irr' });
  return products?.edges.map(({ node }) => node) ?? [];
}
