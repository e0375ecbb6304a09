import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { convertPagesToLinking, navigationRef, PAGES, useParams } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { useAllProductsQuery, useProductDetails } from '@mirvela/shop/src/products/products';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Strip } from '@mirvela/ui/src/basics/Strip';
import { Header } from '@mirvela/ui/src/header/Header';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Verify } from '../account/auth/Verify';
import { markOf, variantTypeOf } from '../shop/product/model';
import { PDPFooter } from '../shop/product/PDPFooter';
import { ProductCard } from '../shop/product/ProductCard';
import { SurveyProductHeader } from '../shop/product/SurveyProductHeader';
import { VariantSelector } from '../shop/product/VariantSelector';
import { ShopSession } from './ShopSession';

const Stack = createNativeStackNavigator();
const linking = { prefixes: [], config: { screens: convertPagesToLinking(PAGES, 'kit/products/') } };

/** Loads the basket and the profile, as the app's own headers do. */
function ShopHeader({ title }: { title: string }) {
  const { data } = useCheckout();
  useProfileQuery();
  const count = data?.lines.reduce((sum, { quantity }) => sum + quantity, 0);
  return (
    <Header title={title} hasBanner={false}>
      <View testID="basketCount">
        <Badge isCircle text={count} />
      </View>
    </Header>
  );
}

/** The same products as a row of cards and as a list. */
function Cards() {
  const { data, isLoading } = useAllProductsQuery();
  const [actions, setActions] = useState<string[]>([]);
  const products = data.slice(0, 6);
  const report = (action: string) => setActions((before) => [...before, action]);
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      isLoading={isLoading}
      header={<ShopHeader title="محصولات" />}
    >
      <Strip style={styles.strip} contentContainerStyle={styles.cards}>
        {products.map((product) => (
          <ProductCard key={product.id} {...product} onAction={report} />
        ))}
      </Strip>
      <Text testID="actions" style={styles.actions}>
        {actions.join(' ')}
      </Text>
      {products.map((product) => (
        <ProductCard key={product.id} variant="vertical" {...product} onAction={report} />
      ))}
    </Page>
  );
}

/** Stands in for the product's page: a choice of variants above the footer. */
function Product() {
  const { id } = useParams('ProductPDP');
  const { data, isLoading } = useProductDetails(String(id));
  const [chosen, choose] = useState<string>();
  const product = data?.product;
  const variants = product?.variants ?? [];
  const variant = variants.find((item) => item.id === chosen) ?? variants[0];
  return (
    <Page
      isLoading={isLoading}
      header={<ShopHeader title={product?.name ?? ''} />}
      footer={
        product &&
        variant && (
          <PDPFooter
            variant={variant}
            productId={product.id}
            name={product.name}
            imageUrl={product.thumbnail?.url}
            isDefaultAddedToWaitList={product.isAddedToWaitList}
          />
        )
      }
      style={styles.product}
    >
      <SurveyProductHeader
        imageSrc={product?.thumbnail?.url}
        productBrand={product?.brand?.name}
        productName={product?.name}
        variant={variant}
      />
      <Text testID="mark">{`${variantTypeOf(variant)} ${markOf(variant)}`}</Text>
      <VariantSelector data={variants} value={variant} onChange={(item) => choose(item.id)} />
    </Page>
  );
}

/** The shop's cards, with the screens that they lead to. */
export default function Products() {
  return (
    <ThemeProvider>
      <ShopSession>
        <BottomSheetProvider>
          <Toast.Provider>
            <NavigationContainer ref={navigationRef} linking={linking}>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name={PAGES.PRODUCT_CATEGORIES.COMPONENT} component={Cards} />
                <Stack.Screen name={PAGES.PRODUCT_PDP.COMPONENT} component={Product} />
                <Stack.Screen name={PAGES.VERIFY.COMPONENT} component={Verify} />
              </Stack.Navigator>
            </NavigationContainer>
          </Toast.Provider>
        </BottomSheetProvider>
      </ShopSession>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  cards: { gap: 8, padding: 16 },
  actions: { paddingHorizontal: 16, fontSize: 12 },
  product: { alignItems: 'stretch', justifyContent: 'flex-start', gap: 16, paddingTop: 16 },
});
