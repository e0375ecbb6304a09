/*
 * Renders one notification as a card with an icon, a title, its age and a text. The seen state
 * decides the colours and whether the icon is announced as new. A notification with a payload
 * becomes a button: pressing it reports the click to the server and opens the link, each only if
 * the payload has the data for it. Without a payload, the same content appears in a plain view.
 */
import { useNotificationClickMutation } from '@mirvela/data/src/notifications/notifications';
import type { NotificationRecord } from '@mirvela/data/src/notifications/types';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { useNotificationIcon } from './useNotificationIcon';

/**
 * Rejects missing values and empty strings alike. As a type guard, it also lets the calls below
 * use the optional payload fields as strings.
 */
const isNonEmptyText = (value: unknown): value is string => typeof value === 'string' && value !== '';

export function NotificationItem({ item }: { item?: NotificationRecord }) {
  // `item` is optional, so the defaults let the card render with empty texts instead of failing.
  const { title = '', body = '', registrationDate = '', payload, notificationDetails } = item ?? {};
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NOTIFICATIONS.SPOKEN' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { iconType } = useNotificationIcon();
  // The cast allows a lookup with a type that the map doesn't know. Such a type, or a missing one,
  // gets the fallback icon.
  const typeIcon = iconType[item?.notificationType as keyof typeof iconType] ?? iconType.OTHER;
  // Only the first entry of the details counts. If there are no details, the notification is shown
  // as unseen.
  const isSeen = notificationDetails?.[0]?.seen === true;

  const { deepLink: openLink } = useDeepLink();
  const { mutate: reportClick, isLoading, variables } = useNotificationClickMutation();
  // Reporting and opening are independent. The link opens without waiting for the report, and it
  // also opens if there is no click ID or the same click is still being reported.
  const openNotification = () => {
    const notificationId = payload?.clickInfo?.inAppClickId;
    // The list reuses this component for other notifications, so a running request may be about another one.
    const isAlreadyReporting = isLoading && variables?.notificationId === notificationId;
    if (isNonEmptyText(notificationId) && !isAlreadyReporting) reportClick({ notificationId });
    if (isNonEmptyText(payload?.url)) openLink({ url: payload.url, type: payload.type });
  };

  // Seen and unseen differ visually only in colours, so the icon gets a spoken label while the
  // notification is unseen.
  const content = (
    <>
      <View style={[styles.icon, !isSeen && { backgroundColor: typeIcon.color }]}>
        <Icon
          name={typeIcon.icon}
          size={20}
          color={isSeen ? tokens.TEXT.REGULAR : tokens.BACKGROUND.WHITE}
          aria-label={isSeen ? undefined : t('NEW')}
        />
      </View>
      <View style={styles.texts}>
        <View style={styles.titleRow}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.time}>{Date(registrationDate).getTimeAgo()}</Text>
        </View>
        <Text style={styles.body}>{body}</Text>
      </View>
    </>
  );
  // `unseen` must come after `card`, because both set `borderColor` and the later style wins.
  const card = [styles.card, !isSeen && styles.unseen];
  if (!payload) return <View style={card}>{content}</View>;
  return (
    <Press role="button" style={card} pressedStyle={styles.pressed} onPress={openNotification}>
      {content}
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, DIVIDER, TEXT }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: DIVIDER,
    },
    unseen: { backgroundColor: BACKGROUND.SURFACE, borderColor: BORDER.LIGHTER },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    icon: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      backgroundColor: DIVIDER,
    },
    texts: { flex: 1, gap: 4 },
    titleRow: { flexDirection: 'row-reverse', alignItems: 'baseline', gap: 8 },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    time: { color: TEXT.REGULAR, fontSize: 12 },
    body: { color: TEXT.REGULAR, fontSize: 13, lineHeight: 22 },
  }),
);
