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
const pageOf = (start: number) =>
  Array.from({ length: PAGE_SIZE }, (_, index) => ({
    id: start + index + 1,
    name: `محصول ${start + index + 1}`,
  }));

const tellSeen = (entries: SeenEntry<Product>[]) =>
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
      {/* Every third is higher than its neighbours. */}
      <Text style={styles.name}>
        {id % 3 ? name : `${name}\nدو بسته، با یک هدیه\nو ارسال رایگان\nتا پایان هفته`}
      </Text>
    </View>
  );
}

/** A thousand products in two pages. Those that were looked at are counted. */
export function ProductList({ onLeave }: { onLeave: () => void }) {
  const [products, setProducts] = useState(() => pageOf(0));
  const [asked, setAsked] = useState(0);
  const [isCovered, setCovered] = useState(false);
  const seen = useSeenItems<Product>({ onSeen: tellSeen });
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Row>
          <Button label="بازگشت" onPress={onLeave} />
          <Button
            type="outlined"
            label={isCovered ? 'نمایش' : 'پوشاندن'}
            onPress={() => setCovered(!isCovered)}
          />
          <Text testID="asked">{asked}</Text>
        </Row>
      </View>
      <View style={[styles.page, isCovered && styles.covered]}>
        <List
          {...seen}
          testID="list"
          data={products}
          renderItem={({ item }) => <Product {...item} />}
          keyExtractor={({ id }) => String(id)}
          onEndReached={() => {
            setAsked(asked + 1);
            if (products.length < 2 * PAGE_SIZE) setProducts([...products, ...pageOf(products.length)]);
          }}
          contentContainerStyle={styles.list}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  covered: { display: 'none' },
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
