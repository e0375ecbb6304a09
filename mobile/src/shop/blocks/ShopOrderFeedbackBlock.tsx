/*
 * Renders a card with a title, a description, the product pictures of an order and a button that
 * opens the order's details. The loading, error and retry props go to `BlockBody`, which gets a
 * skeleton to show in place of the card. The first order line steers the rest: without it there is
 * no card, and its `orderCode` is the one the button opens.
 */
import { BlockBody } from '@mirvela/layout/src/BlockBody';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import type { BlockProps } from '@mirvela/layout/src/types';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** One product of a delivered order. */
type OrderLine = { orderCode: string; lineId: string; image?: string; productName: string };

/** Asks the user to review the products of their last order. It shows nothing if there is no order to review. */
export function ShopOrderFeedbackBlock({
  title,
  description,
  buttonLabel,
  items,
  isLoading,
  isError,
  refetch,
}: BlockProps['shop-order-feedback']) {
  const { tokens } = useTheme();
  // The colours come from the theme's tokens, so the styles have to be looked up during rendering
  // and can't be a constant of the module.
  const styles = getStyles(tokens);
  // Missing items become an empty list, so the destructuring and the `map` below need no checks.
  // The cast isn't verified at runtime: the items must really have the fields of `OrderLine`, and
  // `lineId` must be unique because it is the key of a picture.
  const orderLines = (items ?? []) as OrderLine[];
  // Undefined for an empty list. The button uses only this line's `orderCode`, so the block relies
  // on all items belonging to the same order.
  const [firstLine] = orderLines;
  // True only after loading has ended without an error and without items. The block then drops the
  // container's padding, so that no blank strip is left on the page. While loading, `items` may be
  // empty too, but the padding stays because the skeleton needs it.
  const isEmpty = !isLoading && !isError && !firstLine;
  return (
    <DefaultBlock style={!isEmpty && styles.container}>
      <BlockBody
        {...{ isLoading, isError, refetch }}
        errorStyle={styles.error}
        skeleton={
          <SkeletonContainer style={styles.card}>
            <Skeleton style={styles.titleSkeleton} />
            <Skeleton style={styles.descriptionSkeleton} />
            <View style={styles.pictures}>
              {[1, 2, 3].map((pictureNumber) => (
                <Skeleton key={pictureNumber} style={styles.picture} />
              ))}
            </View>
            <Skeleton style={styles.buttonSkeleton} />
          </SkeletonContainer>
        }
      >
        {firstLine && (
          <View style={styles.card}>
            {!!title && (
              <Text role="heading" aria-level={2} style={styles.title}>
                {title}
              </Text>
            )}
            {!!description && <Text style={[styles.title, styles.description]}>{description}</Text>}
            <View style={styles.pictures}>
              {orderLines.map(({ lineId, image, productName }) => (
                <Image
                  key={lineId}
                  alt={productName}
                  source={image}
                  style={[styles.picture, styles.pictureBorder]}
                />
              ))}
            </View>
            <Button
              label={buttonLabel ?? ''}
              labelStyle={styles.label}
              style={styles.button}
              onPress={() => goTo(PAGES.ORDER_DETAILS.COMPONENT, { code: firstLine.orderCode })}
            />
          </View>
        )}
      </BlockBody>
    </DefaultBlock>
  );
}

/**
 * The skeleton reuses `card`, `pictures` and `picture`, so a change to their sizes affects both
 * states and keeps the layout steady when the data arrives. The border is a separate style because
 * only real pictures have one. `row-reverse` starts the pictures at the right.
 */
const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    container: {
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
      borderRadius: 8,
      overflow: 'hidden',
    },
    error: { height: 140 },
    card: {
      alignItems: 'flex-end',
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, color: TEXT.DARK },
    description: { color: TEXT.REGULAR },
    pictures: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 4, marginVertical: 16 },
    picture: { width: 40, height: 40, borderRadius: 8 },
    pictureBorder: { borderWidth: 1, borderColor: BORDER.LIGHTER },
    button: { height: 24, minHeight: 24, paddingVertical: 0 },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    titleSkeleton: { width: '30%', height: 24 },
    descriptionSkeleton: { width: '70%', height: 20, marginTop: 4 },
    buttonSkeleton: { width: 100, height: 24, borderRadius: 8 },
  }),
);
