import {
  type ProductDetailFragment,
  ProductsListDocument,
  type TypedDocumentString,
} from '@mirvela/shop/src/documents';
import { buildSchema, type ExecutionResult, graphql } from 'graphql';
import { defineDomain, plain } from '../../../domain.ts';
import { isNulled } from '../../../nulls.ts';
import { packageFile } from '../../../packageFile.ts';
import type { World } from '../../../world.ts';
import { ratingOf } from '../../survey.ts';
import { type Asker, answers } from './answers.ts';
import { createBasket, setQuantity } from './basket.ts';
import { asId } from './ids.ts';
import { makeShop, productOf, type ShopState } from './state.ts';

const schema = buildSchema(packageFile('@mirvela/shop/src/schema.graphql').toString());

type Request = { query: string; variables?: Record<string, unknown>; operationName?: string };

const execute = ({ query, variables, operationName }: Request, asker: Asker, nulls?: number) =>
  graphql({
    schema,
    source: query,
    variableValues: variables,
    operationName,
    contextValue: asker,
    fieldResolver: (record, given, context, { parentType, fieldName, returnType, operation }) => {
      const isRead = operation.operation === 'query' && parentType.name !== 'Query';
      if (nulls !== undefined && isRead && isNulled(returnType, fieldName, nulls)) return null;
      const answer = answers[parentType.name]?.[fieldName];
      return answer ? answer(record, given, context) : record[fieldName];
    },
  });

const askerOf = (world: World, state: ShopState, account: string): Asker => ({
  state,
  account,
  now: world.now(),
  ratingOf: (line) => ratingOf(world, 'product', line, account),
});

/** The shop server: all that the app's documents ask of it and change there. */
export const shop = defineDomain<ShopState>({
  name: 'shop',
  // Its stock is one for all, and a basket may pass from hand to hand.
  shared: true,
  seed: (seed, world, account) => makeShop(seed, account, world.now()),
  routes: {
    'POST shop/graphql/': async ({ raw, account }, state, world) =>
      plain(await execute(raw as Request, askerOf(world, state, account), world.nulls)),
  },
  controls: {
    /** Changes how much there is of a product: {product: "Product:11", quantity}. */
    'POST stock'({ body }, state) {
      const product = productOf(state, asId(String(body.product)));
      for (const variant of product?.variants ?? []) variant.stock = body.quantity;
      return { found: Boolean(product) };
    },
    /** Puts products into her basket, of each the first variant that is there: {"Product:101": 5}. */
    'POST basket'({ body, account }, state, world) {
      const basket =
        state.baskets.find((item) => item.account === account) ?? createBasket(state, account, world.now());
      for (const [id, quantity] of Object.entries<number>(body)) {
        const variant = productOf(state, asId(id))?.variants.find(({ stock }) => stock > 0);
        if (variant) setQuantity(state, basket, variant.id, () => quantity);
      }
      return { id: basket.id };
    },
  },
});

/** What the shop server answers the app, for the domains that show its products, baskets and orders too. */
export async function askShop<Data, Variables>(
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
  const { products } = await askShop(world, account, ProductsListDocument, { channel: 'irr' });
  return products?.edges.map(({ node }) => node) ?? [];
}
