/*
 * Renders avatars as a scrollable radio group and reports the id of the pressed one. The current
 * avatar comes in as a URL while a press is kept as an id, so both are reduced to one selected id,
 * which decides which radio is checked and which avatars are dimmed. A press is logged, passed to
 * the caller and remembered here, so the row changes without waiting for a new URL.
 */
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
  /** The URL of the user's current avatar. */
  avatar?: string;
  setAvatar: (avatarId: number) => void;
};

/** A row of avatars that starts at the right, with the last avatar. */
export function AvatarSelector({ avatars, avatar: selectedUrl = '', setAvatar: onSelectId }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const [pressedId, setPressedId] = useState<number>();
  // A pressed id wins over the `avatar` prop for as long as the component stays mounted. Before
  // the first press, the URL must match a `fullUrl` exactly. Otherwise no radio is checked and the
  // whole row is dimmed.
  const selectedId = pressedId ?? avatars.find(({ fullUrl }) => fullUrl === selectedUrl)?.avatarId;
  const select = (avatarId: number) => {
    Analytics.logEvent(AnalyticsEvents.ChooseAvatar);
    onSelectId(avatarId);
    setPressedId(avatarId);
  };
  // `reverse` works in place, so it gets a copy and the caller's array keeps its order. Ids 1, 2,
  // 3 are displayed as 3, 2, 1, but are announced as numbers 1, 2, 3, because the label counts
  // positions.
  return (
    <HorizontalScroll
      role="radiogroup"
      aria-label={t('AVATARS')}
      style={styles.scrollView}
      contentContainerStyle={styles.row}
    >
      {[...avatars].reverse().map(({ avatarId, fullUrl }, index) => (
        <Press
          key={avatarId}
          fadeOnPress
          role="radio"
          aria-checked={avatarId === selectedId}
          aria-label={t('AVATAR', { number: index + 1 })}
          style={styles.avatar}
          onPress={() => select(avatarId)}
        >
          <Avatar size={70} source={fullUrl} containerStyle={avatarId !== selectedId && styles.unselected} />
        </Press>
      ))}
    </HorizontalScroll>
  );
}

const styles = StyleSheet.create({
  scrollView: { flexGrow: 0, maxHeight: 110 },
  row: { alignItems: 'center', height: 80 },
  avatar: { marginTop: 4, marginHorizontal: 8, borderRadius: 35 },
  unselected: { opacity: 0.5 },
});
