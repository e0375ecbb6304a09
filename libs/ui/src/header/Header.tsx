import { isSignedIn } from '@mirvela/data/src/store/isSignedIn';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PAGE } from '../basics/page';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useScaledLineCount } from '../theme/useScaledLineCount';
import { useTheme } from '../theme/useTheme';
import { DynamicBanner } from './DynamicBanner';
import { ProfileAvatar } from './ProfileAvatar';

export type HeaderProps = {
  /** A string becomes the screen's heading. An element is rendered unchanged. */
  title?: ReactNode;
  subtitle?: string;
  /** Rendered to the left of the title. */
  children?: ReactNode;
  hasBack?: boolean;
  /** Called after the back arrow has navigated back. */
  onBack?: () => void;
  /** Pass `true` if `onBack` does the navigation. The back arrow then only calls `onBack`. */
  preventDefaultBack?: boolean;
  onClose?: () => void;
  /** Buttons next to the back arrow. */
  rightActions?: ReactNode[];
  /** Buttons at the left end, after the avatar. */
  leftActions?: ReactNode[];
  /**
   * `saved` fills the bookmark icon. `handler` is called when the icon is pressed. Without it, the icon isn't shown.
   */
  bookmark?: { saved?: boolean; handler?: () => void };
  hasAvatar?: boolean;
  shadow?: boolean;
  hasBanner?: boolean;
  /** Shows only the banner, without the header bar. */
  bannerOnly?: boolean;
};

/** Below this window width, titles may take two lines: there is only space for about one word beside the icons. */
const MIN_WIDTH_FOR_ONE_LINE = 360;

/** The bar at the top of a screen, with the banner above it. */
export function Header({ hasBanner = true, bannerOnly = false, ...barProps }: HeaderProps) {
  return (
    <>
      {hasBanner && <DynamicBanner />}
      {!bannerOnly && <HeaderBar {...barProps} />}
    </>
  );
}

function HeaderBar({
  title = '',
  subtitle = '',
  children,
  hasBack = true,
  onBack,
  preventDefaultBack = false,
  onClose,
  rightActions = [],
  leftActions = [],
  bookmark,
  hasAvatar = false,
  shadow = true,
}: Omit<HeaderProps, 'hasBanner' | 'bannerOnly'>) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const elevationStyle = useElevation();
  const subtitleLines = useScaledLineCount(1);
  const titleLines = useScaledLineCount(useWindowDimensions().width < MIN_WIDTH_FOR_ONE_LINE ? 2 : 1);
  const separatorStyle = useDarkModeSeparator('bottom');

  const goBack = () => {
    if (!preventDefaultBack) goBackOrOpen((isSignedIn() ? PAGES.MAIN_TAB : PAGES.JOIN).COMPONENT);
    onBack?.();
  };
  const rightItems = Children.toArray(rightActions);

  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: tokens.BACKGROUND.CANVAS },
        shadow && [styles.withShadow, elevationStyle, separatorStyle],
      ]}
    >
      <View style={styles.row}>
        {hasBack && (
          <Icon name="ArrowForward" aria-label={t('BACK')} onPress={goBack} containerStyle={styles.back} />
        )}
        {rightItems.length > 0 && (
          <View style={[styles.rightItems, hasBack && styles.rightItemsAfterBack]}>{rightItems}</View>
        )}
        {typeof title === 'string'
          ? title !== '' && (
              <Text role="heading" numberOfLines={titleLines} style={styles.title}>
                {title}
              </Text>
            )
          : title}
        {children}
        {bookmark?.handler && (
          <Icon
            name={bookmark.saved ? 'BookmarkFilled' : 'BookmarkBorder'}
            color={bookmark.saved ? tokens.PRIMARY.REGULAR : undefined}
            aria-label={t(bookmark.saved ? 'FORGET' : 'SAVE')}
            onPress={bookmark.handler}
          />
        )}
        {hasAvatar && <ProfileAvatar />}
        {Children.toArray(leftActions)}
        {onClose && <Icon name="Close" aria-label={t('CLOSE')} onPress={onClose} />}
      </View>
      {subtitle !== '' && (
        <Text
          numberOfLines={subtitleLines}
          style={[styles.subtitle, hasBack && styles.alignedWithTitle, { color: tokens.TEXT.REGULAR }]}
        >
          {subtitle}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    minHeight: 64,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: 12,
  },
  withShadow: { zIndex: 1 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16 },
  // Without a title, `marginLeft: 'auto'` pushes the remaining icons to the left end.
  back: { marginLeft: 'auto' },
  rightItems: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16, marginLeft: 'auto' },
  rightItemsAfterBack: { marginRight: 5 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  subtitle: { marginTop: 4 },
  alignedWithTitle: { marginRight: 40 },
});
