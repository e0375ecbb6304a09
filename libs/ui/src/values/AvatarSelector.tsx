import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { HorizontalScroll } from '../basics/HorizontalScroll';
import { Press } from '../basics/Press';
import { Avatar } from './Avatar';

type AvatarItem = { avatarId: number; fullUrl: string };

type Props = {
  avatars: AvatarItem[];
  /** The address of the user's own. */
  avatar?: string;
  setAvatar: (avatarId: number) => void;
};

/** Avatars in a row, the first at its left end and the last in view. */
export function AvatarSelector({ avatars, avatar = '', setAvatar }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const [pressed, choose] = useState<number>();
  const chosen = pressed ?? avatars.find(({ fullUrl }) => fullUrl === avatar)?.avatarId;
  const select = (avatarId: number) => {
    Analytics.logEvent(AnalyticsEvents.ChooseAvatar);
    setAvatar(avatarId);
    choose(avatarId);
  };
  return (
    <HorizontalScroll
      role="radiogroup"
      aria-label={t('AVATARS')}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {[...avatars].reverse().map(({ avatarId, fullUrl }, place) => (
        <Press
          key={avatarId}
          fadeOnPress
          role="radio"
          aria-checked={avatarId === chosen}
          aria-label={t('AVATAR', { number: place + 1 })}
          style={styles.avatar}
          onPress={() => select(avatarId)}
        >
          <Avatar size={70} source={fullUrl} containerStyle={avatarId !== chosen && styles.pale} />
        </Press>
      ))}
    </HorizontalScroll>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, maxHeight: 110 },
  row: { alignItems: 'center', height: 80 },
  avatar: { marginTop: 4, marginHorizontal: 8, borderRadius: 35 },
  pale: { opacity: 0.5 },
});
