import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

type Props = {
  title: string;
  /** In toman. While it's undefined, a skeleton is shown. */
  amount?: number;
};

/** The amount to pay, shown above the button in the footer of a purchase step. */
export const AmountRow = ({ title, amount }: Props) => (
  <View style={styles.row}>
    <Text>{title}</Text>
    {amount === undefined ? (
      <SkeletonContainer style={styles.skeleton}>
        <Skeleton style={styles.skeletonBar} />
      </SkeletonContainer>
    ) : (
      <Price value={amount} alignment="left" customTextStyle={{ value: styles.value }} />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  skeleton: { justifyContent: 'center', height: 24 },
  skeletonBar: { width: 80, height: 20, borderRadius: 4 },
  value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 24 },
});
