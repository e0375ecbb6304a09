import type { DoctorReview } from '@mirvela/data/src/telehealth/doctor';
import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

export const DoctorReviewCard = memo(function DoctorReviewCard({
  avatar,
  comment,
  rating,
  visitType,
  createdAt,
}: DoctorReview) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_REVIEW_CARD.VISIT_TYPES',
  });
  const styles = getStyles(useTheme().tokens);
  const isChat = visitType?.type === DoctorVisitType.CHAT;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Avatar alt="" source={avatar} size={32} />
        {!!rating && <Rating rating={rating} iconSize={20} />}
      </View>
      <Text style={styles.comment}>{comment}</Text>
      <View style={[styles.row, styles.spaceBetween]}>
        <View style={styles.visitType}>
          <Icon name={isChat ? 'Comment' : 'Call'} size={12} />
          <Text style={styles.smallText}>{t(isChat ? 'CHAT' : 'PHONE')}</Text>
        </View>
        <Text style={[styles.smallText, styles.date]}>
          {/* `null` shows no date. `undefined` would show today's date. */}
          {Date(createdAt ?? null).toFormat(DateFormat.MonthWithDay)}
        </Text>
      </View>
    </View>
  );
});

const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    card: {
      gap: 12,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: 16,
      borderBottomWidth: 1,
      borderBottomColor: BORDER.LIGHTER,
    },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    spaceBetween: { justifyContent: 'space-between' },
    comment: { fontSize: 14, lineHeight: 24 },
    visitType: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      minHeight: 24,
      paddingHorizontal: 8,
      borderRadius: 12,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    smallText: { fontSize: 12 },
    date: { color: TEXT.REGULAR },
  }),
);
