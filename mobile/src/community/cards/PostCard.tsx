/*
 * Renders a community question as a pressable card, with the brief of its department if it has
 * one, the subject, the reply count and the category label. The parent passes in the question's
 * fields together with `onPress` and `href`; the card itself keeps no state and loads no data. A
 * press logs an analytics event and then hands the question's id to the parent. Most colors come
 * from the theme's tokens, but the category label takes its two colors from the question's own
 * data.
 */
import type { CommunityQuestionCard } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = CommunityQuestionCard & {
  /**
   * Leaves out the category label even if the question has a category.
   */
  hideCategory?: boolean;
  /**
   * Receives the question's id, so that all cards can share one function. A new function per card would break `memo`.
   */
  onPress?: (id: number) => void;
  /** The URL of what `onPress` opens, so that users can open it in a new tab. */
  href?: string;
  /**
   * Applied after the card's own style, so it can override values such as the width or the border.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * `memo` compares the props one by one by identity. A card skips a render only while each field of
 * the question, `onPress` and `style` stay the same, so an inline `style` object would defeat it.
 */
export const PostCard = memo(function PostCard({
  id,
  subject,
  totalComments = 0,
  department,
  categoryInfo,
  hideCategory = false,
  onPress,
  href,
  style,
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.COMMUNITY.POST_CARD' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Without `categoryInfo`, the empty object leaves all three values undefined, and the missing
  // title then hides the label.
  const { title, primaryColor: color, secondaryColor: backgroundColor } = categoryInfo ?? {};
  return (
    <Press
      role="link"
      style={[styles.card, style]}
      pressedStyle={styles.pressed}
      href={href}
      onPress={() => {
        // Logged before `onPress` runs, and also if the parent passed no `onPress`.
        Analytics.logEvent(AnalyticsEvents.CommunityPostClick, { question: String(id) });
        onPress?.(id);
      }}
    >
      {department && (
        <View style={styles.expert}>
          <Avatar size={28} alt="" source={department.thumbnailUrl} />
          <Text style={styles.expertSummary}>{department.brief}</Text>
        </View>
      )}
      <Text style={styles.subject}>{subject}</Text>
      <View style={styles.footer}>
        <Divider style={styles.divider} />
        <View style={styles.row}>
          <View style={styles.replies}>
            <Icon name="Comment" size={18} color={tokens.TEXT.REGULAR} />
            <Text style={styles.count}>{`${totalComments} ${t('REPLY')}`}</Text>
          </View>
          {!hideCategory && title ? (
            <Text style={[styles.category, { color, backgroundColor }]}>{title}</Text>
          ) : null}
        </View>
      </View>
    </Press>
  );
});

const getStyles = themed(({ BACKGROUND, DIVIDER, DOCTOR, TEXT }) =>
  StyleSheet.create({
    card: {
      width: '100%',
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: DIVIDER,
      backgroundColor: BACKGROUND.WHITE,
    },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    expert: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, marginBottom: 8 },
    expertSummary: { flex: 1, color: DOCTOR.DARK, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    subject: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    // Pushes the footer to the bottom, so that the footers of cards with equal height are aligned.
    footer: { marginTop: 'auto' },
    divider: { marginVertical: 16 },
    row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    replies: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
    count: { color: TEXT.REGULAR, fontSize: 12 },
    category: {
      flexShrink: 1,
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderRadius: 4,
      overflow: 'hidden',
      fontFamily: FONTS.PERSIAN.BOLD,
      fontSize: 10,
    },
  }),
);
