import { Analytics, AnalyticsEvents, type SeenEntry, useSeenItems } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { List } from '@mirvela/ui/src/lists/List';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '../basics/Section';

type Product = { id: number; name: string };

const PAGE_SIZE = 500;
const createProductPage = (startIndex: number) =>
  Array.from({ length: PAGE_SIZE }, (_, index) => ({
    id: startIndex + index + 1,
    name: `محصول ${startIndex + index + 1}`,
  }));

const logSeenProducts = (entries: SeenEntry<Product>[]) =>
  Analytics.logEvent(AnalyticsEvents.ECommercePLPScrollItemVisit, {
    seenItems: entries.map(({ item, index }) => ({ id: item.id, index })),
  });

function Product({ id, name }: Product) {
  const { tokens } = useTheme();
  return (
    <View testID="row" style={[styles.row, { borderColor: tokens.DIVIDER }]}>
      <Image
        source={resizeImage(`/pictures/product-${id % 40}.png`, { width: 112, height: 112 })}
        style={styles.picture}
      />
      {/* Every third row is higher, because the list must also support rows of different heights. */}
      <Text style={styles.name}>
        {id % 3 ? name : `${name}\nدو بسته، با یک هدیه\nو ارسال رایگان\nتا پایان هفته`}
      </Text>
    </View>
  );
}

/** A list of 1,000 products in two pages. It reports to analytics which products the user has seen. */
export function ProductList({ onClose }: { onClose: () => void }) {
  const [products, setProducts] = useState(() => createProductPage(0));
  const [endReachedCount, setEndReachedCount] = useState(0);
  const [isHidden, setIsHidden] = useState(false);
  const seenItemsProps = useSeenItems<Product>({ onSeen: logSeenProducts });
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Row>
          <Button label="بازگشت" onPress={onClose} />
          <Button
            type="outlined"
            label={isHidden ? 'نمایش' : 'پوشاندن'}
            onPress={() => setIsHidden(!isHidden)}
          />
          <Text testID="asked">{endReachedCount}</Text>
        </Row>
      </View>
      <View style={[styles.page, isHidden && styles.hidden]}>
        <List
          {...seenItemsProps}
          testID="list"
          data={products}
          renderItem={({ item }) => <Product {...item} />}
          keyExtractor={({ id }) => String(id)}
          onEndReached={() => {
            setEndReachedCount(endReachedCount + 1);
            if (products.length < 2 * PAGE_SIZE)
              setProducts([...products, ...createProductPage(products.length)]);
          }}
          contentContainerStyle={styles.list}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  hidden: { display: 'none' },
  bar: { padding: PAGE.PADDING.HORIZONTAL },
  list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
  picture: { width: 56, height: 56, borderRadius: 8 },
  name: { flex: 1 },
});
