/*
 * Draws a small label with an icon and a translated name for a visit's status. The status picks
 * its colours and icon from a table built from the theme, while the name is looked up separately,
 * so it doesn't depend on that table.
 */
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * `color` is for the icon, `ink` for the text and `ground` for the background.
 */
type Look = { icon: IconProps['name']; color: string; ink: string; ground: string };

/** How far a visit is. A state of a later version has its name alone. */
export function StateLabel({ status }: { status: SessionStatus }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.RESERVATION_CARD' });
  // The result is undefined for a status without an entry, hence the checks of `look` below.
  const look = looksOf(useTheme().tokens)[status];
  // The upper-cased status is the translation key: a status `abc` would ask for `ABC`.
  return (
    <View style={[styles.label, { backgroundColor: look?.ground }]}>
      {look && <Icon name={look.icon} size={16} color={look.color} />}
      <Text style={[styles.text, look && { color: look.ink }]}>
        {t(status.toUpperCase() as Uppercase<SessionStatus>)}
      </Text>
    </View>
  );
}

/**
 * Finished and cancelled visits share one neutral look and differ only in their icon.
 */
const looksOf = themed(({ DIVIDER, SEMANTIC: { INFO, SUCCESS, WARNING }, TEXT }): Record<string, Look> => {
  const over = { color: TEXT.REGULAR, ink: TEXT.REGULAR, ground: DIVIDER };
  // Small letters in a signal's own colour are too pale on its light shade.
  const signal = ({ REGULAR, LIGHT }: typeof INFO) => ({ color: REGULAR, ink: TEXT.DARK, ground: LIGHT });
  return {
    [SessionStatus.Finished]: { icon: 'DocumentCheck', ...over },
    [SessionStatus.Canceled]: { icon: 'CloseCircle', ...over },
    [SessionStatus.Chatting]: { icon: 'MessagesBubble', ...signal(SUCCESS) },
    [SessionStatus.WaitingForDoctor]: { icon: 'Hourglass', ...signal(WARNING) },
    [SessionStatus.Archived]: { icon: 'MessagesBubble', ...signal(INFO) },
  };
});

/**
 * The minimum height keeps a label without an icon as tall as the others.
 */
const styles = StyleSheet.create({
  label: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 4,
    minHeight: 24,
    paddingHorizontal: 8,
    borderRadius: 4,
  },
  text: { fontSize: 12 },
});
