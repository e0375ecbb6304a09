import { isTouchDevice } from '@mirvela/core';
import { useNotifications } from '@mirvela/data/src/notifications/notifications';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { NotificationItem } from './NotificationItem';

/** Milliseconds after which the list comes into sight. */
const DELAY = 500;

/** What the app has told her, the newest first. */
export function Notifications() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NOTIFICATIONS' });
  const { data, pagingInfo, isError, error, isFetchingNextPage, hasNextPage, fetchNextPage, refetch } =
    useNotifications();

  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withDelay(DELAY, withTiming(1))), [opacity]);
  const appearing = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={!pagingInfo && !isError}
      isError={!pagingInfo && isError}
      errorMessage={error.message}
      onRetry={refetch}
      header={<Header title={t('TITLE')} />}
    >
      <Animated.View style={[styles.list, appearing]}>
        <List
          data={data}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <NotificationItem item={item} />
            </View>
          )}
          ListEmptyComponent={<EmptyState text={t('NO_NOTIFICATION')} />}
          ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
          onEndReached={() => {
            if (hasNextPage && !isFetchingNextPage) fetchNextPage();
          }}
          showsVerticalScrollIndicator={!isTouchDevice}
          contentContainerStyle={styles.content}
        />
      </Animated.View>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, width: '100%' },
  content: { flexGrow: 1, paddingTop: PAGE.PADDING.VERTICAL, paddingBottom: 8 },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 8 },
});
