import { BannerStatus, useReducedMotion } from '@mirvela/core';
import { updateHeaderBanner } from '@mirvela/data/src/store/slices';
import { useAppDispatch } from '@mirvela/data/src/store/store';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEndOnTimeoutOrBlur } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { getTokensForBackground } from '../theme/getTokensForBackground';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

type Props = {
  /** If the title or the button's label is missing, the text of the install banner is used. */
  title?: string;
  description?: string;
  /** Replaces `description` if `isInstallBanner` is true. */
  installBannerDescription?: string;
  buttonLabel?: string;
  bgColor?: string;
  buttonColor?: string;
  /** Called when the user presses the button. */
  onAction?: () => void;
  /** Called after the user has closed the banner. */
  onClose?: () => void;
  isInstallBanner?: boolean;
};

const CLOSING_DURATION_MS = 300;

/** A banner with one button. Once the user closes it, no banner is shown until the app restarts. */
export function HeaderBanner({
  title,
  description,
  installBannerDescription,
  buttonLabel,
  bgColor,
  buttonColor,
  onAction,
  onClose,
  isInstallBanner = false,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI);
  const dispatch = useAppDispatch();
  const prefersReducedMotion = useReducedMotion();
  const [height, setHeight] = useState<number>();
  const [isClosing, setIsClosing] = useState(false);
  useEndOnTimeoutOrBlur(isClosing, CLOSING_DURATION_MS, () => {
    dispatch(updateHeaderBanner({ status: BannerStatus.Closed }));
    onClose?.();
  });

  const { TEXT } = getTokensForBackground(bgColor, tokens);
  const bannerTitle = title || t('INSTALL_BANNER.TITLE');
  const bannerDescription = isInstallBanner
    ? installBannerDescription || t('INSTALL_BANNER.DESCRIPTION')
    : description;
  const buttonStyles = buttonColor
    ? {
        label: { color: getTokensForBackground(buttonColor, tokens).TEXT.DARK },
        container: { backgroundColor: buttonColor, borderColor: buttonColor },
      }
    : undefined;

  return (
    <Animated.View
      style={[
        styles.collapsible,
        { maxHeight: isClosing ? 0 : height },
        isClosing && styles.closing,
        isClosing && !prefersReducedMotion && styles.animatedClosing,
      ]}
    >
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.banner, { backgroundColor: bgColor || tokens.PRIMARY.LIGHT }]}
      >
        <Icon
          name="CloseCircleFilled"
          color={TEXT.LIGHT}
          aria-label={t('SPOKEN.CLOSE')}
          onPress={() => {
            Analytics.logEvent(AnalyticsEvents.LeaderBoardBannerClose, { bannerTitle });
            setIsClosing(true);
          }}
        />
        <View style={styles.texts}>
          <Text style={[styles.title, { color: TEXT.DARK }]}>{bannerTitle}</Text>
          {bannerDescription ? (
            <Text style={[styles.description, { color: TEXT.REGULAR }]}>{bannerDescription}</Text>
          ) : null}
        </View>
        <Button
          label={buttonLabel || t('INSTALL_BANNER.ACTION_TEXT')}
          labelStyle={buttonStyles?.label}
          style={buttonStyles?.container}
          onPress={() => {
            Analytics.logEvent(AnalyticsEvents.LeaderBoardBannerClick, { bannerTitle });
            onAction?.();
          }}
        />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  collapsible: { overflow: 'hidden' },
  closing: { pointerEvents: 'none' },
  animatedClosing: {
    transitionProperty: 'maxHeight',
    transitionDuration: CLOSING_DURATION_MS,
    transitionTimingFunction: cubicBezier(0.455, 0.03, 0.515, 0.955),
  } as object,
  banner: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  texts: { flex: 1, paddingHorizontal: 8, paddingVertical: 16 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  description: { fontSize: 10 },
});
