/*
 * Lays out the vector artwork and the bitmap images in one wrapping row, at a range of sizes.
 * Vector components get their colours from the current theme's tokens or keep their defaults,
 * while bitmaps are drawn as they are. The chat background is the exception among the bitmaps: it
 * has a separate image for the dark theme.
 */
import { AfterPregnancyMode } from '@mirvela/ui/src/artwork/AfterPregnancyMode';
import { BeforePregnancyMode } from '@mirvela/ui/src/artwork/BeforePregnancyMode';
import { CouponBackground } from '@mirvela/ui/src/artwork/CouponBackground';
import { DiscountGhostIcon } from '@mirvela/ui/src/artwork/DiscountGhostIcon';
import { Dots } from '@mirvela/ui/src/artwork/Dots';
import { Empty } from '@mirvela/ui/src/artwork/Empty';
import { HomePregnancyMode } from '@mirvela/ui/src/artwork/HomePregnancyMode';
import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { NextChevron } from '@mirvela/ui/src/artwork/NextChevron';
import { TwoHearts } from '@mirvela/ui/src/artwork/TwoHearts';
import { Typo } from '@mirvela/ui/src/artwork/Typo';
import {
  ASSIST_BACKGROUND,
  AVATAR,
  BRAND_LOGO,
  BRAND_TYPO,
  CHAT_BACKGROUND,
  CHAT_BACKGROUND_DARK,
  CONNECTED_PARTNER,
  DISCOUNT_EMPTY_STATE,
  MAN_AVATAR,
  NO_INTERNET,
  UNDER_CONSTRUCTION,
  UPDATE,
} from '@mirvela/ui/src/assets/images';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Image, StyleSheet, View } from 'react-native';

/** Each picture with its width, and with its height if that differs. */
const PICTURES = [
  [NO_INTERNET, 358],
  [NO_INTERNET, 230],
  [UNDER_CONSTRUCTION, 358],
  [UPDATE, 358],
  [UPDATE, 100],
  [CONNECTED_PARTNER, 358],
  [DISCOUNT_EMPTY_STATE, 220, 150],
  [BRAND_LOGO, 36],
  [BRAND_TYPO, 45, 30],
  [ASSIST_BACKGROUND, 358, 620],
] as const;
/**
 * Width and height in one number. Half of it becomes the corner radius, so 18 gets a radius of 9
 * and the avatar is a circle.
 */
const AVATAR_SIZES = [18, 34, 50, 74, 88];

/**
 * In `PICTURES`, `as const` keeps each entry a tuple, so that image, width and height have
 * separate types when destructured. An entry without a height falls back to its width: `[UPDATE,
 * 100]` is drawn in a box of 100 by 100, `[BRAND_TYPO, 45, 30]` in one of 45 by 30. `contain`
 * keeps the proportions of the image inside that box. The width is part of the key because
 * `NO_INTERNET` and `UPDATE` are listed twice.
 */
export function Pictures() {
  // `theme` is needed besides `tokens` only to choose the chat background, which cannot be
  // recoloured through a token.
  const { theme, tokens } = useTheme();
  // `BACKGROUND.WHITE` is used for the artwork on the `PRIMARY.REGULAR` panel, where artwork in
  // the primary colour would not show.
  const { PRIMARY, BACKGROUND } = tokens;
  return (
    <View testID="pictures" style={styles.pictures}>
      {[20, 35, 67].map((width) => (
        <Logo key={width} width={width} color={PRIMARY.REGULAR} />
      ))}
      <View style={[styles.splash, { backgroundColor: PRIMARY.REGULAR }]}>
        <Typo size={133} color={BACKGROUND.WHITE} />
        <Logo width={67} color={BACKGROUND.WHITE} />
      </View>
      <Typo />
      <DiscountGhostIcon />
      <TwoHearts />
      <Dots size={4} />
      <NextChevron size={6} />
      <Empty size={180} />
      <Empty size={100} />
      <HomePregnancyMode />
      <HomePregnancyMode width={200} />
      <BeforePregnancyMode />
      <AfterPregnancyMode />
      <BeforePregnancyMode width={140} />
      <AfterPregnancyMode width={140} />
      <CouponBackground width={350} height={104} fill="#F8F8F8" />
      <CouponBackground width={350} height={104} fill={PRIMARY.LIGHT} stroke={PRIMARY.REGULAR} />
      {[AVATAR, MAN_AVATAR].map((source) =>
        AVATAR_SIZES.map((size) => (
          <Image
            key={`${source}${size}`}
            source={source}
            style={{ width: size, height: size, borderRadius: size / 2 }}
          />
        )),
      )}
      {PICTURES.map(([source, width, height = width]) => (
        <Image key={`${source}${width}`} source={source} resizeMode="contain" style={{ width, height }} />
      ))}
      <Image
        source={theme === Theme.Dark ? CHAT_BACKGROUND_DARK : CHAT_BACKGROUND}
        resizeMode="stretch"
        style={{ width: 358, height: 620 }}
      />
    </View>
  );
}

/**
 * `overflow: 'hidden'` cuts off pictures wider than the container. Some are 358 wide and would
 * otherwise run into the neighbouring half on a narrow screen.
 */
const styles = StyleSheet.create({
  pictures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, overflow: 'hidden' },
  splash: { flexDirection: 'row', alignItems: 'center', gap: 14, padding: 24 },
});
