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

/** A line of an order that has come. */
type OrderedLine = { orderCode: string; lineId: string; image?: string; productName: string };

/** Asks her how her last order was. Without one there is nothing to see. */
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
  const styles = stylesOf(tokens);
  const lines = (items ?? []) as OrderedLine[];
  const [first] = lines;
  const isEmpty = !isLoading && !isError && !first;
  return (
    <DefaultBlock style={!isEmpty && styles.frame}>
      <BlockBody
        {...{ isLoading, isError, refetch }}
        errorStyle={styles.error}
        skeleton={
          <SkeletonContainer style={styles.card}>
            <Skeleton style={styles.titleBar} />
            <Skeleton style={styles.textBar} />
            <View style={styles.pictures}>
              {[1, 2, 3].map((picture) => (
                <Skeleton key={picture} style={styles.picture} />
              ))}
            </View>
            <Skeleton style={styles.buttonBar} />
          </SkeletonContainer>
        }
      >
        {first && (
          <View style={styles.card}>
            {!!title && (
              <Text role="heading" aria-level={2} style={styles.title}>
                {title}
              </Text>
            )}
            {!!description && <Text style={[styles.title, styles.description]}>{description}</Text>}
            <View style={styles.pictures}>
              {lines.map(({ lineId, image, productName }) => (
                <Image
                  key={lineId}
                  alt={productName}
                  source={image}
                  style={[styles.picture, styles.framed]}
                />
              ))}
            </View>
            <Button
              label={buttonLabel ?? ''}
              labelStyle={styles.label}
              style={styles.button}
              onPress={() => goTo(PAGES.ORDER_DETAILS.COMPONENT, { code: first.orderCode })}
            />
          </View>
        )}
      </BlockBody>
    </DefaultBlock>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    frame: {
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
    framed: { borderWidth: 1, borderColor: BORDER.LIGHTER },
    button: { height: 24, minHeight: 24, paddingVertical: 0 },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    titleBar: { width: '30%', height: 24 },
    textBar: { width: '70%', height: 20, marginTop: 4 },
    buttonBar: { width: 100, height: 24, borderRadius: 8 },
  }),
);
