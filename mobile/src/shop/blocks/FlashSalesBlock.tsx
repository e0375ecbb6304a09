/*
 * Turns the data of a sale into one of several looks, chosen by the state that `getSaleContent`
 * returns. That call also supplies the texts, the background and the moment the countdown runs to.
 * When the `Timer` ends, the block waits and then refetches both its products and the sections of
 * the page, and the new props bring the next phase. Products are rendered only while the sale is
 * ongoing; otherwise the sale's picture takes their place. Presses and basket changes in the row
 * are logged with the block's id and title.
 */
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

/**
 * Gives the server time to switch the sale to its next phase. Otherwise the response could still contain the old phase.
 */
const REFETCH_DELAY_MS = 5000;
/**
 * Applied to the texts, the error box and the ends of the product row, so that they line up. The
 * content itself has no horizontal padding, which lets the products scroll up to the edge.
 */
const HORIZONTAL_INSET = 24;

/**
 * Announces a time-limited sale. It shows a countdown to the start, then the products with a countdown to the end, and
 * finally a closing text.
 */
export function FlashSalesBlock({
  products,
  isLoading,
  isError,
  refetch: retryButtonProps,
  invalidateLayout: refetchPageSections,
  id: blockId,
  ...sale
}: BlockProps['flashSales']) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // `sale` holds the props that aren't taken out by name above, including `time` and `imageUrl`.
  // An undefined `countdownEnd` means that no timer is mounted, and so no refetch is scheduled.
  const { state, title, subtitle, countdownEnd, backgroundUrl } = getSaleContent(sale);
  const isOngoing = state === FlashSalesState.ONGOING;
  // False once the sale has finished, and style arrays skip false. The same value switches the
  // coloured background, so light text and its backdrop come and go together.
  const textColorStyle = state !== FlashSalesState.FINISHED && styles.textOnColor;

  // The object goes to `ProductRow` whole, for its retry button, while the timer needs only the
  // function inside it.
  const { onPress: refetchProducts } = retryButtonProps;
  const refetchAllQueriesOfUrl = true;
  // Don't cancel this timeout on unmount: the page must be up to date when the user returns to it.
  const refetchAfterDelay = () =>
    setTimeout(() => {
      refetchProducts(refetchAllQueriesOfUrl);
      refetchPageSections?.();
    }, REFETCH_DELAY_MS);

  return (
    <DefaultBlock>
      <View style={[styles.content, textColorStyle && styles.coloredBackground]}>
        {!!backgroundUrl && (
          <Image
            alt=""
            source={backgroundUrl}
            style={StyleSheet.absoluteFill}
            backgroundColor="transparent"
          />
        )}
        {!isOngoing && <Image alt="" source={sale.imageUrl} style={styles.picture} />}
        <View style={styles.texts}>
          <Text role="heading" aria-level={2} style={[styles.title, textColorStyle]}>
            {title}
          </Text>
          {!!subtitle && <Text style={[styles.subtitle, textColorStyle]}>{subtitle}</Text>}
        </View>
        {countdownEnd !== undefined && (
          <Timer current={sale.time} end={countdownEnd} onEnd={refetchAfterDelay} />
        )}
        {isOngoing && (
          <View style={styles.products}>
            <ProductRow
              {...{ products, isLoading, isError }}
              refetch={retryButtonProps}
              gap={8}
              edgePadding={HORIZONTAL_INSET}
              errorStyle={styles.error}
              onProductPress={({ id }) =>
                Analytics.logEvent(
                  AnalyticsEvents.ECommerceSelectProductCollection,
                  toEventParameters({ id, blockTitle: title, blockId }),
                )
              }
              onBasketChange={({ id }, action) =>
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

/**
 * `title` and `subtitle` have the normal text colour, and `textOnColor` replaces it because it
 * comes later in the style array. `products` takes the full width, since `alignItems: 'center'`
 * would otherwise not stretch it.
 */
const getStyles = themed(({ BACKGROUND, ON_COLOR, TEXT }) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: 24, paddingVertical: 24 },
    // Without this colour, the white text would be unreadable until the background image has loaded.
    coloredBackground: { backgroundColor: COLORS.PURPLE_500 },
    picture: { width: 100, height: 100, borderRadius: 16 },
    texts: { gap: 8, paddingHorizontal: HORIZONTAL_INSET },
    title: {
      fontFamily: FONTS.PERSIAN.BOLD,
      fontSize: 18,
      lineHeight: 28,
      textAlign: 'center',
      color: TEXT.REGULAR,
    },
    subtitle: { fontSize: 12, lineHeight: 20, textAlign: 'center', color: TEXT.REGULAR },
    textOnColor: { color: ON_COLOR.REGULAR },
    products: { width: '100%' },
    error: { marginHorizontal: HORIZONTAL_INSET, borderRadius: 8, backgroundColor: BACKGROUND.WHITE },
  }),
);
