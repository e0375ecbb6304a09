import { useOrderDetails } from '@mirvela/shop/src/orders/orders';
import { Button } from '@mirvela/ui/src/basics/Button';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import { useRef } from 'react';
import { ProductRatingBottomSheet } from '../shop/orders/ProductRatingBottomSheet';
import { DemoPage } from './DemoPage';
import { ShopSessionProvider } from './ShopSessionProvider';

const ORDER_CODE = 'SH-1078';

function Rating() {
  const sheet = useRef<BottomSheetHandle>(null);
  const orderLine = useOrderDetails(ORDER_CODE).data?.orderByCode?.lines[0];
  return (
    <DemoPage title="rating">
      <Button label="ثبت امتیاز و نظر" onPress={() => sheet.current?.present()} />
      <Text testID="rating">{orderLine?.userReview?.rating ?? 0}</Text>
      <ProductRatingBottomSheet
        ref={sheet}
        orderCode={ORDER_CODE}
        variantId={orderLine?.variant?.id ?? ''}
        productId={orderLine?.variant?.product.id ?? ''}
      />
    </DemoPage>
  );
}

/** Demo page of the bottom sheet in which users rate a product of an order. No screen of the app opens it. */
export default function ProductRatingDemo() {
  return (
    <ThemeProvider>
      <ShopSessionProvider>
        <BottomSheetProvider>
          <ToastProvider>
            <Rating />
          </ToastProvider>
        </BottomSheetProvider>
      </ShopSessionProvider>
    </ThemeProvider>
  );
}
