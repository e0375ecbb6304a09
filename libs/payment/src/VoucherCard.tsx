import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { UserVoucher } from '@mirvela/data/src/payment/types';
import { CouponBackground } from '@mirvela/ui/src/artwork/CouponBackground';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

type Props = {
  discountData: UserVoucher;
  isSelected: boolean;
  onClick: () => void;
  /** Without a width, the card is as wide as the screen. */
  width?: number;
  /** Makes the card as wide as the screen, minus `fullWidthMargin`. Ignores `width`. */
  fullWidth?: boolean;
  /** The sum of the margins on both sides. */
  fullWidthMargin?: number;
  /** The card grows beyond this height if the user has enlarged the system's font size. */
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Shown if the voucher has no `voucherTypeIcon`. */
  icon?: ReactNode;
};

/** A voucher that can be selected. It looks like a coupon. */
export function VoucherCard({
  discountData: voucher,
  isSelected,
  onClick,
  width: givenWidth,
  fullWidth = false,
  fullWidthMargin = 0,
  height: minHeight = 104,
  containerStyle,
  icon,
}: Props) {
  const { tokens } = useTheme();
  const screenWidth = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH);
  const width = fullWidth || givenWidth === undefined ? screenWidth - fullWidthMargin : givenWidth;
  const [height, setHeight] = useState(minHeight);
  const { discountType, discountValue, voucherTypeText, voucherTypeIcon, description } = voucher;
  const textStyle = { color: isSelected ? tokens.PRIMARY.REGULAR : tokens.TEXT.DARK };

  return (
    <Press
      fadeOnPress
      role="radio"
      aria-checked={isSelected}
      style={[styles.card, { width, minHeight }, containerStyle]}
      onPress={onClick}
    >
      <View
        style={StyleSheet.absoluteFill}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        <CouponBackground
          width={width}
          height={height}
          fill={isSelected ? tokens.PRIMARY.LIGHT : tokens.BACKGROUND.SUBTLE}
          stroke={isSelected ? tokens.PRIMARY.REGULAR : 'transparent'}
        />
      </View>
      <View style={styles.picture}>
        {voucherTypeIcon ? (
          <Image source={voucherTypeIcon} backgroundColor="transparent" style={styles.icon} />
        ) : (
          icon
        )}
      </View>
      <View style={styles.dashedLine}>
        <View
          style={[
            styles.dashedBox,
            { borderColor: isSelected ? tokens.PRIMARY.MEDIUM : tokens.BORDER.LIGHTER },
          ]}
        />
      </View>
      <View style={styles.textColumn}>
        {discountType === 'percentage' && discountValue !== undefined && (
          <Text numberOfLines={1} style={[styles.percentage, textStyle]}>
            {`${discountValue}%`}
          </Text>
        )}
        {discountType === 'fixed' && (
          <Price
            value={discountValue}
            currencyColor={textStyle.color}
            customTextStyle={{ value: textStyle }}
          />
        )}
        <Text numberOfLines={1} style={[styles.voucherType, textStyle]}>
          {voucherTypeText}
        </Text>
        <Text numberOfLines={1} style={[styles.description, { color: tokens.TEXT.REGULAR }]}>
          {description}
        </Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', borderRadius: 12 },
  picture: { width: '30%', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 32, height: 32 },
  // React Native can't draw a dashed border on a single side of a box. So the box has four dashed sides, and `overflow`
  // hides all of them except the left one.
  dashedLine: { width: 2, marginVertical: 12, overflow: 'hidden' },
  dashedBox: {
    position: 'absolute',
    top: -2,
    bottom: -2,
    left: 0,
    width: 8,
    borderWidth: 2,
    borderStyle: 'dashed',
  },
  // The right padding keeps the text away from the notches of the coupon.
  textColumn: { flex: 1, justifyContent: 'center', paddingVertical: 8, paddingLeft: 12, paddingRight: 32 },
  percentage: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 24, lineHeight: 32 },
  voucherType: { fontSize: 16, lineHeight: 24 },
  description: { marginTop: 4, fontSize: 10, lineHeight: 16 },
});
