import {
  type ProductDetailFragment,
  ProductsListDocument,
  type TypedDocumentString,
} from '@mirvela/shop/src/documents';
import { buildSchema, type ExecutionResult, graphql } from 'graphql';
import { defineDomain, rawResponse } from '../../../domain.ts';
import { shouldNullField } from '../../../nullOptionalFields.ts';
import { readPackageFile } from '../../../readPackageFile.ts';
import type { World } from '../../../world.ts';
import { getSurveyRating } from '../../survey.ts';
import { createBasket, setQuantity } from './basket.ts';
import { normalizeGlobalId } from './ids.ts';
import { resolvers, type ShopContext } from './resolvers.ts';
import { createShopState, findProduct, type ShopState } from './state.ts';

const schema = buildSchema(readPackageFile('@mirvela/shop/src/schema.graphql').toString());

type Request = { query: string; variables?: Record<string, unknown>; operationName?: string };

const execute = ({ query, variables, operationName }: Request, asker: ShopContext, nulls?: number) =>
  graphql({
    schema,
    source: query,
    variableValues: variables,
    operationName,
    contextValue: asker,
    fieldResolver: (record, given, context, { parentType, fieldName, returnType, operation }) => {
      const isRead = operation.operation === 'query' && parentType.name !== 'Query';
      if (nulls !== undefined && isRead && shouldNullField(returnType, fieldName, nulls)) return null;
      const answer = resolvers[parentType.name]?.[fieldName];
      return answer ? answer(record, given, context) : record[fieldName];
    },
  });

const askerOf = (world: World, state: ShopState, account: string): ShopContext => ({
  state,
  account,
  now: world.now(),
  getRating: (line) => getSurveyRating(world, 'product', line, account),
});

/** The shop server: all that the app's documents ask of it and change there. */
export const shop = defineDomain<ShopState>({
  name: 'shop',
  // Its stock is one for all, and a basket may pass from hand to hand.
  shared: true,
  seed: (seed, world, account) => createShopState(seed, account, world.now()),
  routes: {
    'POST shop/graphql/': async ({ raw, account }, state, world) =>
      rawResponse(await execute(raw as Request, askerOf(world, state, account), world.nullDepth)),
  },
  controls: {
    /** Changes how much there is of a product: {product: "Product:11", quantity}. */
    'POST stock'({ body }, state) {
      const product = findProduct(state, normalizeGlobalId(String(body.product)));
      for (const variant of product?.variants ?? []) variant.stock = body.quantity;
      return { found: Boolean(product) };
    },
    /** Puts products into her basket, of each the first variant that is there: {"Product:101": 5}. */
    'POST basket'({ body, account }, state, world) {
      const basket =
        state.baskets.find((item) => item.account === account) ?? createBasket(state, account, world.now());
      for (const [id, quantity] of Object.entries<number>(body)) {
        const variant = findProduct(state, normalizeGlobalId(id))?.variants.find(({ stock }) => stock > 0);
        if (variant) setQuantity(state, basket, variant.id, () => quantity);
      }
      return { id: basket.id };
    },
  },
});

/** What the shop server answers the app, for the domains that show its products, baskets and orders too. */
export async function queryShop<Data, Variables>(
  world: World,
  account: string,
  document: TypedDocumentString<Data, Variables>,
  variables?: Variables,
): Promise<Data> {
  const request = { query: document.toString(), variables: variables as Request['variables'] };
  const asker = askerOf(world, world.state(shop), account);
  const { data, errors } = (await execute(request, asker)) as ExecutionResult<Data>;
  if (errors || !data) throw new Error(`The shop refused: ${errors?.[0]?.message}`);
  return data;
}

export type ShopProduct = ProductDetailFragment;

/** Every product as the app's lists show it. */
export async function listProducts(world: World, account: string): Promise<ShopProduct[]> {
  const { products } = await queryShop(world, account, ProductsListDocument, { channel: 'irr' });
  return products?.edges.map(({ node }) => node) ?? [];
}
