import { toEventParameters } from '@mirvela/layout/src/clickEvents';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import type { BlockProps } from '@mirvela/layout/src/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Image } from '@mirvela/ui/src/media/Image';
import { COLORS } from '@mirvela/ui/src/theme/colors';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { FlashSalesState, getSaleContent } from './flashSale';
import { ProductRow } from './ProductRow';
import { Timer } from './Timer';

/** The server gets so long to move the sale on. */
const REFETCH_DELAY = 5000;
const INSET = 24;

/** A sale with an end: what is to come, then its products, then a word of farewell. */
export function FlashSalesBlock({
  products,
  isLoading,
  isError,
  refetch,
  invalidateLayout,
  id: blockId,
  ...sale
}: BlockProps['flashSales']) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { state, title, subtitle, countdownEnd, background } = getSaleContent(sale);
  const isOngoing = state === FlashSalesState.ONGOING;
  const onColor = state !== FlashSalesState.FINISHED && styles.onColor;

  // It goes on when she has left: the page is right when she returns.
  const moveOn = () =>
    setTimeout(() => {
      refetch.onPress(true);
      invalidateLayout?.();
    }, REFETCH_DELAY);

  return (
    <DefaultBlock>
      <View style={[styles.content, onColor && styles.ground]}>
        {!!background && (
          <Image alt="" source={background} style={StyleSheet.absoluteFill} backgroundColor="transparent" />
        )}
        {!isOngoing && <Image alt="" source={sale.imageUrl} style={styles.picture} />}
        <View style={styles.texts}>
          <Text role="heading" aria-level={2} style={[styles.title, onColor]}>
            {title}
          </Text>
          {!!subtitle && <Text style={[styles.subtitle, onColor]}>{subtitle}</Text>}
        </View>
        {countdownEnd !== undefined && <Timer current={sale.time} end={countdownEnd} onEnd={moveOn} />}
        {isOngoing && (
          <View style={styles.products}>
            <ProductRow
              {...{ products, isLoading, isError, refetch }}
              gap={8}
              inset={INSET}
              errorStyle={styles.error}
              onSelect={({ id }) =>
                Analytics.logEvent(
                  AnalyticsEvents.ECommerceSelectProductCollection,
                  toEventParameters({ id, blockTitle: title, blockId }),
                )
              }
              onAction={({ id }, action) =>
                Analytics.logEvent(
                  AnalyticsEvents.ECommerceCheckoutProductCollection,
                  toEventParameters({ id, blockTitle: title, blockId, action }),
                )
              }
            />
          </View>
        )}
      </View>
    </DefaultBlock>
  );
}

const stylesOf = themed(({ BACKGROUND, ON_COLOR, TEXT }) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: 24, paddingVertical: 24 },
    // White letters can be read before the picture has come.
    ground: { backgroundColor: COLORS.PURPLE_500 },
    picture: { width: 100, height: 100, borderRadius: 16 },
    texts: { gap: 8, paddingHorizontal: INSET },
    title: {
      fontFamily: FONTS.PERSIAN.BOLD,
      fontSize: 18,
      lineHeight: 28,
      textAlign: 'center',
      color: TEXT.REGULAR,
    },
    subtitle: { fontSize: 12, lineHeight: 20, textAlign: 'center', color: TEXT.REGULAR },
    onColor: { color: ON_COLOR.REGULAR },
    products: { width: '100%' },
    error: { marginHorizontal: INSET, borderRadius: 8, backgroundColor: BACKGROUND.WHITE },
  }),
);
