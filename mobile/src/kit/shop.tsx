import type { Line as BasketLine } from '@mirvela/shop/src/basket/checkout';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { useCheckoutLines } from '@mirvela/shop/src/basket/useCheckoutLines';
import { useCheckoutValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { type ProductDetail, useCategoryProductsQuery } from '@mirvela/shop/src/products/products';
import { useProductsListSorting } from '@mirvela/shop/src/products/sorting';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ShopSession } from './ShopSession';
import { Toasts } from './Toasts';
import { useDrawCount } from './useDrawCount';

/** Ids as the shop writes them. */
const CATEGORY = btoa('Category:20');
const VARIANTS = { 'Product:11': 111, 'Product:14': 141, 'Product:101': 1011 };

// Refusals have been told as a toast.
const settle = (change: Promise<unknown>) => {
  change.catch(() => undefined);
};

const Line = memo(function Line({ id, quantity, variant }: BasketLine) {
  const { add, remove, purge, isMutateLoading } = useCheckoutLines();
  const { name } = variant.product;
  return (
    <View ref={useDrawCount()} testID="line" style={styles.row}>
      <Button label="+" aria-label={`One more: ${name}`} onPress={() => settle(add(id))} />
      <Text>{`${name}: ${quantity}`}</Text>
      <Button label="−" aria-label={`One less: ${name}`} onPress={() => settle(remove(id))} />
      <Button type="text" label="×" aria-label={`None: ${name}`} onPress={() => settle(purge(id))} />
      {isMutateLoading && <Text>…</Text>}
    </View>
  );
});

function Basket() {
  const { data, add, checkLinesAvailability, refetch, isError, error, ...basket } = useCheckout();
  const [isBuyable, setBuyable] = useState<boolean>();
  const { productPrices, productPricesWithoutDiscount, productsDiscount } = basket;
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        {Object.entries(VARIANTS).map(([product, variant]) => (
          <Button
            key={product}
            label={product}
            onPress={() => settle(add({ variantId: btoa(`ProductVariant:${variant}`), quantity: 1 }))}
          />
        ))}
      </View>
      {data?.lines.map((line) => (
        <Line key={line.id} {...line} />
      ))}
      <Text testID="sums">{[productPrices, productPricesWithoutDiscount, productsDiscount].join(' ')}</Text>
      <View style={styles.row}>
        <Button type="outlined" label="Read again" onPress={() => refetch()} />
        <Button
          type="outlined"
          label="Check"
          onPress={() => settle(checkLinesAvailability(true).then(setBuyable))}
        />
        <Text testID="check">{String(isBuyable ?? '')}</Text>
      </View>
      <Text testID="failure">{isError ? error.message : ''}</Text>
    </View>
  );
}

/** Counts the lines as the shop's header does. */
function Badge() {
  const count = useCheckoutValue((checkout) => checkout?.lines.length);
  return <Text testID="badge">{count ?? 'no basket'}</Text>;
}

const Card = memo(function Card({ id, name, pricing }: ProductDetail) {
  const inBasket = useCheckoutValue(
    (checkout) => checkout?.lines.find(({ variant }) => variant.product.id === id)?.quantity,
  );
  const price = pricing?.priceRange?.start?.gross.amount;
  return (
    <View ref={useDrawCount()} testID="card">
      <Text>{`${name}, ${price}${inBasket ? `, ${inBasket} in the basket` : ''}`}</Text>
    </View>
  );
});

function Products({ sort }: { sort: string }) {
  const { order } = useProductsListSorting({ sort });
  const { data, hasNextPage, fetchNextPage } = useCategoryProductsQuery(CATEGORY, order.value);
  return (
    <View style={styles.section}>
      <Text testID="count">{data.length}</Text>
      {hasNextPage && <Button label="More" onPress={() => fetchNextPage()} />}
      {data.map((product) => (
        <Card key={product.id} {...product} />
      ))}
    </View>
  );
}

function Shop() {
  const { tokens } = useTheme();
  const [sort, setSort] = useState<string>();
  const { sortingItems } = useProductsListSorting({ sort });
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={styles.page}
    >
      <Toasts />
      <Badge />
      <Basket />
      <View style={styles.row}>
        {sortingItems.map(({ key, label }) => (
          <Button
            key={key}
            type={key === sort ? 'filled' : 'outlined'}
            label={label}
            onPress={() => setSort(key)}
          />
        ))}
      </View>
      {sort && <Products sort={sort} />}
    </ScrollView>
  );
}

/** The basket and a long list of products, with what re-renders at each change. */
export default function ShopPart() {
  return (
    <ThemeProvider>
      <ShopSession>
        <Shop />
      </ShopSession>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  section: { gap: 8 },
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
