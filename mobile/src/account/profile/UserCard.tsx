/*
 * Shows the user's avatar and name with a button that opens the profile editor. It also renders
 * without a loaded profile, using a default name.
 */
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';
import { getFullName } from './fullName';

/**
 * The default value only replaces undefined, as while the query is loading. Null would fail when
 * it is destructured.
 */
export function UserCard({ profile = {} }: { profile?: Partial<AccountProfile> }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  // `firstName` alone decides about the name: if it is empty, the default name appears in the
  // regular text color, even if other parts of the name are filled in.
  const { avatar, firstName } = profile;
  return (
    <View style={styles.card}>
      <Avatar size={74} source={avatar && resizeImage(avatar, { width: 200 })} />
      <View style={styles.texts}>
        <Text
          numberOfLines={2}
          style={[styles.name, { color: firstName ? tokens.TEXT.DARK : tokens.TEXT.REGULAR }]}
        >
          {firstName ? getFullName(profile) : t('DEFAULT_NAME')}
        </Text>
        <Button
          type="text"
          label={t('EDIT_INFO')}
          style={styles.edit}
          onPress={() => goTo(PAGES.EDIT_PROFILE.COMPONENT)}
        />
      </View>
    </View>
  );
}

/**
 * `texts` takes the remaining width, within which a long name wraps to at most two lines.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16, padding: 16 },
  texts: { flex: 1 },
  name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 26 },
  edit: { alignSelf: 'flex-end', paddingHorizontal: 0 },
});
