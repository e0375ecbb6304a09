/*
 * Maps each notification type to an icon and a theme colour. Two helpers build the entries, one
 * with a bell and one with an article icon, so types of the same kind look the same.
 */
import { NotificationIconType } from '@mirvela/data/src/notifications/enums';
import type { IconName } from '@mirvela/ui/src/icons/names';
import type { ThemeTokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';

type NotificationIcon = { icon: IconName; color: string; name?: NotificationIconType };

/**
 * `name` is optional here because the entry for `Other`, which also serves as the fallback in
 * `NotificationItem`, has none.
 */
const createBellIcon = ({ CYCLE }: ThemeTokens, name?: NotificationIconType): NotificationIcon => ({
  name,
  icon: 'NotificationsActive',
  color: CYCLE.PMS.REGULAR,
});
const createArticleIcon = ({ CYCLE }: ThemeTokens, name: NotificationIconType): NotificationIcon => ({
  name,
  icon: 'ArticleFilled',
  color: CYCLE.OVULATION.REGULAR,
});

export function useNotificationIcon() {
  const { tokens } = useTheme();
  // The `Record` type makes the compiler demand an entry for every enum value, so a new type can't
  // be forgotten here.
  const iconType: Record<NotificationIconType, NotificationIcon> = {
    [NotificationIconType.Other]: createBellIcon(tokens),
    [NotificationIconType.InApp]: createBellIcon(tokens, NotificationIconType.InApp),
    [NotificationIconType.InsightComment]: createArticleIcon(tokens, NotificationIconType.InsightComment),
    [NotificationIconType.Insight]: createArticleIcon(tokens, NotificationIconType.Insight),
    [NotificationIconType.PushNotification]: createBellIcon(tokens, NotificationIconType.PushNotification),
    [NotificationIconType.NonOCReminder]: createBellIcon(tokens, NotificationIconType.NonOCReminder),
  };
  return { iconType };
}
