/*
 * Renders a question in full: the department's brief, the subject, the banner, the description, a
 * link to its frequently asked questions, and a last row with the date and the number of replies.
 * The parent passes the question's fields and decides through `goToFaqs` where the link leads.
 * Apart from the subject and the reply count, each part is left out if its field is missing. The
 * component loads nothing itself; it only logs the press on the link.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { CommunityQuestion } from '@mirvela/data/src/community/types';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';
import { QuestionText } from './QuestionText';

/**
 * The fields that are drawn here. Picking them from `CommunityQuestion` keeps their types in step
 * with it, and a parent can still spread a whole question into the props.
 */
type QuestionFields =
  'subject' | 'banner' | 'description' | 'faq' | 'registrationDate' | 'totalComments' | 'department';

type Props = Pick<CommunityQuestion, QuestionFields> & {
  /**
   * Called after the press has been logged. The button exists only if the question has a `faq`.
   */
  goToFaqs: () => void;
  /** Width of the page in a large window. Limits the width of the image. */
  maxContainerWidth?: number;
  /**
   * Set it to false if the parent already provides the space at the sides.
   */
  hasHorizontalPadding?: boolean;
};

export function PostDetail({
  subject,
  banner,
  description,
  faq,
  registrationDate,
  totalComments = 0,
  department,
  goToFaqs,
  maxContainerWidth = MAX_CONTAINER_WIDTH,
  hasHorizontalPadding = true,
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.COMMUNITY.POST_DETAIL' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={[styles.detail, hasHorizontalPadding && styles.horizontalPadding]}>
      {department && (
        <View style={styles.row}>
          <Avatar alt="" size={24} source={department.thumbnailUrl} />
          <Text style={styles.expertSummary}>{department.brief}</Text>
        </View>
      )}
      <Text role="heading" aria-level={2} style={styles.subject}>
        {subject}
      </Text>
      {banner ? (
        <Image
          alt=""
          source={banner}
          resizeMode="cover"
          style={[styles.banner, { maxWidth: maxContainerWidth - 2 * PAGE.PADDING.HORIZONTAL }]}
        />
      ) : null}
      {description ? <QuestionText text={description} /> : null}
      {faq && (
        <View style={styles.faq}>
          <Text style={styles.faqSubject}>{faq.subject}</Text>
          <Button
            type="text"
            label={t('OPEN_FAQ')}
            style={styles.faqButton}
            onPress={() => {
              // Questions with a department are logged under its brief, and others under their own
              // subject.
              Analytics.logEvent(AnalyticsEvents.MedicalFAQClick, {
                question: department?.brief ?? subject,
              });
              // Comes after the log call, so the event is recorded before the parent navigates
              // away.
              goToFaqs();
            }}
          />
        </View>
      )}
      <Divider />
      <View style={styles.row}>
        {registrationDate && (
          <>
            <Icon name="Calendar" size={18} color={tokens.TEXT.REGULAR} />
            <Text style={styles.metadata}>{Date(registrationDate).toFormat(DateFormat.FullDate)}</Text>
            <View style={styles.separator} />
          </>
        )}
        <Icon name="Comment" size={18} color={tokens.TEXT.REGULAR} />
        <Text style={styles.metadata}>{`${totalComments} ${t('REPLY')}`}</Text>
      </View>
    </View>
  );
}

/**
 * The banner has no fixed height: it follows from the width and the aspect ratio, so a banner 390
 * wide is 200 high. In a left-to-right layout, `row-reverse` puts the first child of a row at the
 * right edge, which is why the icons precede their texts in the markup.
 */
const getStyles = themed(({ BACKGROUND, DIVIDER, DOCTOR, PRIMARY, TEXT }) =>
  StyleSheet.create({
    detail: {
      gap: 16,
      paddingVertical: 16,
      backgroundColor: BACKGROUND.WHITE,
    },
    horizontalPadding: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    expertSummary: { flexShrink: 1, color: DOCTOR.DARK, fontFamily: FONTS.PERSIAN.BOLD },
    subject: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 28 },
    banner: { width: '100%', height: 'auto', aspectRatio: 1.95, borderRadius: 8 },
    faq: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 8,
      backgroundColor: PRIMARY.LIGHT,
    },
    faqSubject: { flex: 1, fontSize: 16 },
    faqButton: { paddingHorizontal: 12, backgroundColor: BACKGROUND.WHITE },
    metadata: { color: TEXT.REGULAR, fontSize: 12 },
    separator: { width: 1, height: 11, backgroundColor: DIVIDER },
  }),
);
