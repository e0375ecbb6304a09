import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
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
  /** An element is drawn as it is. */
  title?: ReactNode;
  subtitle?: string;
  /** After the title. */
  children?: ReactNode;
  hasBack?: boolean;
  /** Runs after each press of the back arrow. */
  onBack?: () => void;
  /** Leaves it all to `onBack`. */
  preventDefaultBack?: boolean;
  onClose?: () => void;
  /** Beside the back arrow. */
  rightActions?: ReactNode[];
  /** At the left end, after the avatar. */
  leftActions?: ReactNode[];
  bookmark?: { saved?: boolean; handler?: () => void };
  hasAvatar?: boolean;
  shadow?: boolean;
  hasBanner?: boolean;
  /** Leaves out the bar itself. */
  bannerOnly?: boolean;
};

/** On the narrowest phones icons leave a title room for a word, and it takes a second line. */
const NARROW = 360;

/** The bar at the top of a screen, with the banner above it. */
export function Header({ hasBanner = true, bannerOnly = false, ...bar }: HeaderProps) {
  return (
    <>
      {hasBanner && <DynamicBanner />}
      {!bannerOnly && <Bar {...bar} />}
    </>
  );
}

function Bar({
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
  const elevation = useElevation();
  const lines = useScaledLineCount(1);
  const titleLines = useScaledLineCount(useWindowDimensions().width < NARROW ? 2 : 1);
  const separator = useDarkModeSeparator('bottom');
  const isSignedIn = Boolean(useAppSelector(authSelector).access);

  const goBack = () => {
    if (!preventDefaultBack) goBackOrOpen((isSignedIn ? PAGES.MAIN_TAB : PAGES.JOIN).COMPONENT);
    onBack?.();
  };
  const beside = Children.toArray(rightActions);

  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: tokens.BACKGROUND.CANVAS },
        shadow && [styles.raised, elevation, separator],
      ]}
    >
      <View style={styles.row}>
        {hasBack && (
          <Icon name="ArrowForward" aria-label={t('BACK')} onPress={goBack} containerStyle={styles.back} />
        )}
        {beside.length > 0 && <View style={[styles.beside, hasBack && styles.besideBack]}>{beside}</View>}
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
          numberOfLines={lines}
          style={[styles.subtitle, hasBack && styles.underTitle, { color: tokens.TEXT.REGULAR }]}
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
  raised: { zIndex: 1 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16 },
  // What no title fills lies between these and the rest.
  back: { marginLeft: 'auto' },
  beside: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16, marginLeft: 'auto' },
  besideBack: { marginRight: 5 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  subtitle: { marginTop: 4 },
  underTitle: { marginRight: 40 },
});
