import { joinTexts } from '@mirvela/core';
import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type { DoctorListItem } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { OnlineBadge } from '@mirvela/ui/src/basics/OnlineBadge';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';

type Props = DoctorListItem & { onPress: () => void };

const MOST_TAGS = 4;

/** A doctor in a list, to press anywhere. */
export function DoctorCard({
  firstName,
  lastName,
  isOnline,
  degree,
  statistics: { averageRating, visitCount = 0 } = {},
  availableVisitTypes = [],
  tagNames = [],
  profilePicture,
  onlinePrescription,
  onPress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CARD' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const rating = Number(averageRating);
  const more = tagNames.length - MOST_TAGS;

  return (
    <Press role="link" style={styles.card} pressedStyle={styles.held} onPress={onPress}>
      <View style={styles.presence}>
        <OnlineBadge isOnline={isOnline} />
      </View>
      <View style={styles.row}>
        <Image
          alt=""
          source={resizeImage(profilePicture, { width: 180 })}
          resizeMode="contain"
          loadingType={ImageLoadingType.None}
          backgroundColor="transparent"
          style={styles.portrait}
        />
        <View style={styles.column}>
          <View style={styles.pill}>
            {rating > 0 ? (
              <Rating rating={rating} iconSize={12} style={styles.rating} />
            ) : (
              <View style={styles.part}>
                <Icon name="MainCategorySkinAndHair" size={12} />
                <Text style={styles.small}>{t('NEW')}</Text>
              </View>
            )}
            <Divider vertical style={styles.divider} />
            <View style={styles.part}>
              <Icon name="Stethoscope" size={12} />
              <Text style={styles.small}>{`${visitCount} ${t('VISIT_COUNT')}`}</Text>
            </View>
          </View>
          <Text style={styles.name}>{joinTexts(firstName, lastName)}</Text>
          <Text style={styles.degree}>{degree}</Text>
          {onlinePrescription && (
            <View style={styles.part}>
              <Icon noFill name="Prescription" size={12} color={tokens.DOCTOR.DARK} />
              <Text style={styles.prescription}>{t('BADGES.ONLINE_PRESCRIPTION')}</Text>
            </View>
          )}
          <View style={styles.visits}>
            {availableVisitTypes.map(({ type, title, icon }) => (
              <View key={type} style={styles.visit}>
                <Image
                  alt={type === DoctorVisitType.INSTANT ? '' : title}
                  source={icon}
                  style={styles.visitIcon}
                />
                {type === DoctorVisitType.INSTANT && <Text style={styles.instant}>{title}</Text>}
              </View>
            ))}
          </View>
        </View>
      </View>
      {tagNames.length > 0 && (
        <View style={styles.tags}>
          {tagNames.slice(0, MOST_TAGS).map((tag) => (
            <Text key={tag} style={styles.tag}>
              {tag}
            </Text>
          ))}
          {more > 0 && <Text style={[styles.tag, styles.more]}>{`+${more}`}</Text>}
        </View>
      )}
    </Press>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, DOCTOR, PRIMARY, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    card: {
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    held: { backgroundColor: BACKGROUND.LIGHTER },
    presence: { height: 16, marginBottom: 8 },
    row: { flexDirection: 'row-reverse', gap: 12 },
    portrait: { width: 88, height: 89 },
    column: { flex: 1, gap: 4 },
    pill: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      alignSelf: 'flex-end',
      gap: 6,
      minHeight: 24,
      maxWidth: '100%',
      paddingHorizontal: 8,
      borderRadius: 12,
      backgroundColor: BACKGROUND.SUBTLE,
    },
    rating: { backgroundColor: 'transparent' },
    divider: { marginVertical: 6 },
    part: { flexDirection: 'row-reverse', alignItems: 'center', flexShrink: 1, gap: 4 },
    small: { flexShrink: 1, fontSize: 12 },
    name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    degree: { color: TEXT.REGULAR, fontSize: 10 },
    prescription: { color: DOCTOR.DARK, fontSize: 10 },
    visits: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 4 },
    visit: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      minHeight: 24,
      paddingHorizontal: 8,
      borderRadius: 12,
      backgroundColor: BACKGROUND.SUBTLE,
    },
    visitIcon: { width: 16, height: 16 },
    instant: { color: SEMANTIC.ERROR.REGULAR, fontSize: 12 },
    tags: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 4, marginTop: 12 },
    tag: {
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderRadius: 12,
      overflow: 'hidden',
      backgroundColor: BACKGROUND.SUBTLE,
      color: TEXT.REGULAR,
      fontSize: 10,
    },
    more: { backgroundColor: PRIMARY.LIGHT, color: PRIMARY.REGULAR, writingDirection: 'ltr' },
  }),
);
