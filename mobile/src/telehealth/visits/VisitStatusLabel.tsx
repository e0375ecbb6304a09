/*
 * Turns a visit's session status into a coloured label. `getStatusStyles` builds a table from the
 * theme's colours, and the component reads one entry of it for the icon, text and background.
 */
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type StatusStyle = { icon: IconProps['name']; iconColor: string; textColor: string; background: string };

/** Shows the status of a visit. A status that this version of the app doesn't know has no icon and no colours. */
export function VisitStatusLabel({ status }: { status: SessionStatus }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.RESERVATION_CARD' });
  // The `Record<string, StatusStyle>` type hides that this can be undefined. Keep the optional
  // access below, or an unknown status would crash the card that shows it.
  const statusStyle = getStatusStyles(useTheme().tokens)[status];
  // `status` must be set, since `toUpperCase` is called on it. `ReservationCard` checks that
  // before it shows this label. A new status also needs a translation under its upper-cased value.
  return (
    <View style={[styles.label, { backgroundColor: statusStyle?.background }]}>
      {statusStyle && <Icon name={statusStyle.icon} size={16} color={statusStyle.iconColor} />}
      <Text style={[styles.text, statusStyle && { color: statusStyle.textColor }]}>
        {t(status.toUpperCase() as Uppercase<SessionStatus>)}
      </Text>
    </View>
  );
}

const getStatusStyles = themed(
  ({ DIVIDER, SEMANTIC: { INFO, SUCCESS, WARNING }, TEXT }): Record<string, StatusStyle> => {
    const endedStyle = { iconColor: TEXT.REGULAR, textColor: TEXT.REGULAR, background: DIVIDER };
    // The text is dark, because small text in the status colour would be hard to read on the light background.
    const createStyle = ({ REGULAR, LIGHT }: typeof INFO) => ({
      iconColor: REGULAR,
      textColor: TEXT.DARK,
      background: LIGHT,
    });
    // Chatting and archived visits share an icon, so only the name and the colours tell them
    // apart: `SUCCESS` for the first, `INFO` for the second.
    return {
      [SessionStatus.Finished]: { icon: 'DocumentCheck', ...endedStyle },
      [SessionStatus.Canceled]: { icon: 'CloseCircle', ...endedStyle },
      [SessionStatus.Chatting]: { icon: 'MessagesBubble', ...createStyle(SUCCESS) },
      [SessionStatus.WaitingForDoctor]: { icon: 'Hourglass', ...createStyle(WARNING) },
      [SessionStatus.Archived]: { icon: 'MessagesBubble', ...createStyle(INFO) },
    };
  },
);

/**
 * These styles use no theme colours, so they can be created once, outside `themed`.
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
