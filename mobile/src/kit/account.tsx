/*
 * Shows account data as plain text with test IDs, next to buttons that change it. The texts come
 * from queries and from the store, so they show the effect of a button as soon as that data
 * changes.
 */
import { useFeatureFlagQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { useLogoutMutation } from '@mirvela/data/src/account/session';
import { useSetUnreadNotifications, useUnreadNotifications } from '@mirvela/data/src/notifications/unread';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Pressable, StyleSheet, View } from 'react-native';
import { Session } from './Session';

function Account() {
  // The session text depends only on whether the store has an access token, not on the profile
  // query.
  const { access } = useAppSelector(authSelector);
  const { data: profile } = useProfileQuery();
  const { data: unread } = useUnreadNotifications();
  const { data: flags } = useFeatureFlagQuery();
  // The "Read all" button uses this to set the count to 0.
  const { setCount } = useSetUnreadNotifications();
  const { mutate: logOut } = useLogoutMutation();
  return (
    <View style={styles.page}>
      <Text testID="profile">{profile?.phone}</Text>
      <Text testID="unread">{unread?.unreadNotificationsCount}</Text>
      <Text testID="flags">{flags?.featureFlags.join(' ')}</Text>
      <Text testID="session">{access ? 'signed in' : 'signed out'}</Text>
      <Pressable role="button" onPress={() => setCount(0)}>
        <Text>Read all</Text>
      </Pressable>
      <Pressable
        role="button"
        onPress={() => logOut({ accountId: profile?.accountId ?? '', deviceToken: '' })}
      >
        <Text>Sign out</Text>
      </Pressable>
    </View>
  );
}

/** What the app knows of its user. */
export default function Part() {
  // `Account` must be inside `Session`, because its hooks need the store and the query client.
  return (
    <ThemeProvider>
      <Session>
        <Account />
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ page: { padding: 16, gap: 12 } });
