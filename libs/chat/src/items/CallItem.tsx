/*
 * Draws the record of a call as a bubble with an icon, a title, a description and the time. The
 * call's status selects the icon and its colours, while the direction selects the side, the
 * wording and the background behind the icon. Shape and maximum width come from the helpers of
 * `Bubble`, so calls line up with the other messages.
 */
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CallRecord } from '../types';
import { type CommonChatItemProps, getBubbleStyles, useMaxBubbleWidth } from './Bubble';

/**
 * `date` is left out because the bubble shows the ready-made `time` string instead.
 */
type Props = CommonChatItemProps & Omit<CallRecord, 'date'>;
type CallAppearance = { colorRole: 'ERROR' | 'WARNING' | 'SUCCESS'; icon: IconProps['name'] };

/**
 * `Partial` makes a lookup possibly undefined, so the type checker demands a fallback for statuses
 * that aren't listed.
 */
const APPEARANCE_BY_STATUS: Partial<Record<string, CallAppearance>> = {
  failure: { colorRole: 'ERROR', icon: 'PhoneCallMissCall' },
  unknown: { colorRole: 'WARNING', icon: 'PhoneCallHelp' },
};
const ANSWERED_CALL: CallAppearance = { colorRole: 'SUCCESS', icon: 'CallReceive' };

/** The record of a phone call. The doctor and the patient see different texts. */
export const CallItem = memo(function CallItem({
  itemType: direction,
  time,
  hasMoreGap: hasLargeMarginBottom = false,
  ...call
}: Props) {
  const { tokens } = useTheme();
  const bubbleStyles = getBubbleStyles(tokens);
  const maxWidth = useMaxBubbleWidth();
  // "failure" gives the ERROR colours, but any status without an entry is shown as an answered
  // call.
  const { colorRole, icon } = APPEARANCE_BY_STATUS[call.status] ?? ANSWERED_CALL;
  const { REGULAR, LIGHT } = tokens.SEMANTIC[colorRole];
  // The sent side shows the doctor's texts and the received side the patient's.
  const isSent = direction === 'sent';
  const backgroundColor = isSent ? tokens.BACKGROUND.WHITE : LIGHT;
  return (
    <View
      style={[
        bubbleStyles.bubble,
        bubbleStyles[direction],
        { maxWidth, marginBottom: hasLargeMarginBottom ? 16 : 4 },
      ]}
    >
      <View style={styles.call}>
        <View style={[styles.icon, { backgroundColor }]}>
          <Icon name={icon} size={24} color={REGULAR} />
        </View>
        <View style={styles.texts}>
          <Text style={styles.title}>{isSent ? call.titleDoctor : call.titlePatient}</Text>
          <Text style={[styles.description, { color: tokens.TEXT.REGULAR }]}>
            {isSent ? call.descriptionDoctor : call.descriptionPatient}
          </Text>
        </View>
      </View>
      <Text style={bubbleStyles.time}>{time}</Text>
    </View>
  );
});

/**
 * Icon, gap and texts take at most 48 + 8 + 220 = 276, which fits into the 280 that a 300 wide
 * bubble leaves inside its padding. On narrower screens `flexShrink` lets the texts wrap.
 */
const styles = StyleSheet.create({
  call: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  icon: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48, borderRadius: 8 },
  texts: { flexShrink: 1, maxWidth: 220, gap: 2 },
  title: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
  description: { fontSize: 12 },
});
