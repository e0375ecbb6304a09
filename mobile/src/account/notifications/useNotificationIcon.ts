import { NotificationIconType } from '@mirvela/data/src/notifications/enums';
import type { IconName } from '@mirvela/ui/src/icons/names';
import type { Tokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';

type Look = { icon: IconName; color: string; name?: NotificationIconType };

const bell = ({ CYCLE }: Tokens, name?: NotificationIconType): Look => ({
  name,
  icon: 'NotificationsActive',
  color: CYCLE.PMS.REGULAR,
});
const article = ({ CYCLE }: Tokens, name: NotificationIconType): Look => ({
  name,
  icon: 'ArticleFilled',
  color: CYCLE.OVULATION.REGULAR,
});

/** What stands for each type of notification. */
export function useNotificationIcon() {
  const { tokens } = useTheme();
  const iconType: Record<NotificationIconType, Look> = {
    [NotificationIconType.Other]: bell(tokens),
    [NotificationIconType.InApp]: bell(tokens, NotificationIconType.InApp),
    [NotificationIconType.InsightComment]: article(tokens, NotificationIconType.InsightComment),
    [NotificationIconType.Insight]: article(tokens, NotificationIconType.Insight),
    [NotificationIconType.PushNotification]: bell(tokens, NotificationIconType.PushNotification),
    [NotificationIconType.NonOCReminder]: bell(tokens, NotificationIconType.NonOCReminder),
  };
  return { iconType };
}
