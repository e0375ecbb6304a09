import { useOrderDetails } from '@mirvela/shop/src/orders/orders';
import { Button } from '@mirvela/ui/src/basics/Button';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import { useRef } from 'react';
import { ProductRatingBottomSheet } from '../shop/orders/ProductRatingBottomSheet';
import { KitPage } from './KitPage';
import { ShopSessionProvider } from './ShopSessionProvider';

const ORDER = 'SH-1078';

function Rating() {
  const sheet = useRef<BottomSheetHandle>(null);
  const line = useOrderDetails(ORDER).data?.orderByCode?.lines[0];
  return (
    <KitPage title="rating">
      <Button label="ثبت امتیاز و نظر" onPress={() => sheet.current?.present()} />
      <Text testID="rating">{line?.userReview?.rating ?? 0}</Text>
      <ProductRatingBottomSheet
        ref={sheet}
        orderCode={ORDER}
        variantId={line?.variant?.id ?? ''}
        productId={line?.variant?.product.id ?? ''}
      />
    </KitPage>
  );
}

/** Stars and words for the first product of an order, in a sheet that no screen opens. */
export default function Part() {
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
