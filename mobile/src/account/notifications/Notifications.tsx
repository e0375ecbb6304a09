/*
 * Shows the user's notifications as a paged list that fades in shortly after the screen opens. One
 * query object feeds both the page state and the list, so the two can't disagree about loading or
 * errors.
 */
import { isTouchDevice } from '@mirvela/core';
import { useNotifications } from '@mirvela/data/src/notifications/notifications';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { NotificationItem } from './NotificationItem';

const FADE_IN_DELAY_MS = 500;

export function Notifications() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NOTIFICATIONS' });
  const notifications = useNotifications();

  // Starts invisible. The delay counts from the mount of this screen, not from the arrival of the
  // data, and the list stays transparent for the first 500 ms even if the data is there at once.
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withDelay(FADE_IN_DELAY_MS, withTiming(1))), [opacity]);
  // Reanimated reruns this function when the shared value changes, so the fade needs no React
  // renders.
  const fadeInStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  return (
    <Page
      {...getPageState(notifications)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
    >
      <Animated.View style={[styles.list, fadeInStyle]}>
        <PagedList
          query={notifications}
          emptyState={t('NO_NOTIFICATION')}
          gap={8}
          renderItem={({ item }) => <NotificationItem item={item} />}
          showsVerticalScrollIndicator={!isTouchDevice}
        />
      </Animated.View>
    </Page>
  );
}

const styles = StyleSheet.create({ list: { flex: 1, width: '100%' } });
