/*
 * Draws one visit as a card: status, doctor, kind of visit, payment date and a hint that leads to
 * the chat. Almost everything comes from the `item` prop. Only the unread count comes from the
 * chat package, looked up by the visit's channel. The session status decides the most: it picks
 * the label, allows the unread badge and turns pressing on or off.
 */
import { useMattermostMentionCounts } from '@mirvela/chat/src/channels/channels';
import { joinTexts } from '@mirvela/core';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { PatientReservation } from '@mirvela/data/src/telehealth/visits';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';
import { VisitStatusLabel } from './VisitStatusLabel';

/** A visit in the user's list of visits. Pressing it opens its chat, unless the visit is archived. */
export function ReservationCard({ item: visit }: { item: PatientReservation }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.RESERVATION_CARD' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // This is a function, not a boolean, so `openChat` can ask for the focus at the moment of the
  // press instead of using the value from the last render.
  const isScreenFocused = useIsScreenFocused();
  const { unreadCountInChannel: getUnreadCount } = useMattermostMentionCounts();
  const { code, sessionStatus, channelId, doctorFirstName, doctorLastName, degree, type } = visit;
  // A visit without a `type` still gets a card: the title is empty, the icon is left out and the
  // text keeps its normal colour.
  const { title = '', duration, shouldShowDuration, color, icon } = type ?? {};
  // A visit without a status doesn't count as archived. Its card has no status row but can still
  // be pressed.
  const isArchived = sessionStatus === SessionStatus.Archived;
  // The count matters only while the visit is in the chatting status. In any other status the
  // badge stays hidden, even if the channel has unread messages.
  const hasUnreadMessages = sessionStatus === SessionStatus.Chatting && getUnreadCount(channelId) > 0;

  function openChat() {
    // A press that arrives after the screen has lost focus, such as the second of two quick taps,
    // must neither navigate nor log an event.
    if (!isScreenFocused()) return;
    goTo(PAGES.CHAT.COMPONENT, { reservationId: code });
    Analytics.logEvent(AnalyticsEvents.TelehealthSelectVisitsFromMyVisits, { chatState: sessionStatus });
  }

  // Archived visits lose the link role, the press and the "go to chat" row together, so keep these
  // conditions in step. The duration is shown only if it is set and `shouldShowDuration` is true:
  // 15 with `true` uses `WITH_DURATION`, while 15 with `false`, or a duration of 0, uses
  // `WITHOUT_DURATION`. The pictures have an empty `alt` because the text beside them already
  // tells screen readers what matters.
  return (
    <Press
      role={isArchived ? undefined : 'link'}
      disabled={isArchived}
      style={[styles.card, isArchived && styles.archived]}
      pressedStyle={styles.pressed}
      href={getScreenUrl(PAGES.CHAT.COMPONENT, { reservationId: code })}
      onPress={openChat}
    >
      {sessionStatus && (
        <View style={styles.row}>
          <VisitStatusLabel status={sessionStatus} />
          {hasUnreadMessages && <Badge text={t('NEW_MESSAGE')} containerStyle={styles.unreadBadge} />}
        </View>
      )}
      <View style={styles.row}>
        <Avatar alt="" size={40} source={visit.doctorProfilePicture} />
        <View style={styles.column}>
          <Text style={styles.name}>
            {t('CONSULTATION_WITH_DOCTOR', { doctor: joinTexts(doctorFirstName, doctorLastName) })}
          </Text>
          <Text style={styles.degree}>{degree}</Text>
          <View style={styles.type}>
            {icon && <Image alt="" source={icon} backgroundColor="transparent" style={styles.typeIcon} />}
            <Text style={[styles.typeText, color ? { color } : undefined]}>
              {t(duration && shouldShowDuration ? 'WITH_DURATION' : 'WITHOUT_DURATION', { title, duration })}
            </Text>
          </View>
        </View>
      </View>
      <Divider />
      <View style={styles.row}>
        <Text style={styles.date}>
          {/* `null` shows no date. `undefined` would show today's date. */}
          {Date(visit.paymentSuccessDate ?? null).toFormat(DateFormat.FullDate)}
        </Text>
        {!isArchived && (
          <View style={styles.chatLink}>
            <Text style={styles.chatLinkText}>{t('GO_TO_CHAT')}</Text>
            <Icon name="ArrowBack" size={20} color={tokens.PRIMARY.REGULAR} />
          </View>
        )}
      </View>
    </Press>
  );
}

/**
 * The rows are reversed, so in a left-to-right layout their first child sits at the right. The
 * automatic right margin of `unreadBadge` takes up the free space and pushes the badge to the left
 * edge. `flex: 1` on `date` does the same for the chat link, and on `column` it makes long names
 * wrap beside the picture.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      gap: 12,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginBottom: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    archived: { opacity: 0.7 },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    unreadBadge: { marginRight: 'auto' },
    column: { flex: 1, gap: 4 },
    name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    degree: { color: TEXT.REGULAR, fontSize: 14 },
    type: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
    typeIcon: { width: 16, height: 16 },
    typeText: { flexShrink: 1, color: TEXT.REGULAR, fontSize: 14 },
    date: { flex: 1, color: TEXT.REGULAR, fontSize: 12 },
    chatLink: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
    chatLinkText: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  }),
);
