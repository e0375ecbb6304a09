import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** Names the amount. */
  title: string;
  /** Absent as long as the right one isn't known. */
  amount?: number;
};

/** What is left to pay, above the button that leads on. */
export const AmountRow = ({ title, amount }: Props) => (
  <View style={styles.row}>
    <Text>{title}</Text>
    {amount === undefined ? (
      <SkeletonContainer style={styles.amount}>
        <Skeleton style={styles.bar} />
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
  amount: { justifyContent: 'center', height: 24 },
  bar: { width: 80, height: 20, borderRadius: 4 },
  value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 24 },
});
