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

type Props = DoctorListItem & { href?: string; onPress: () => void };

const MAX_VISIBLE_TAGS = 4;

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
  href,
  onPress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CARD' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const rating = Number(averageRating);
  const hiddenTagCount = tagNames.length - MAX_VISIBLE_TAGS;

  return (
    <Press role="link" style={styles.card} pressedStyle={styles.pressed} href={href} onPress={onPress}>
      <View style={styles.onlineBadge}>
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
        <View style={styles.details}>
          <View style={styles.statistics}>
            {rating > 0 ? (
              <Rating rating={rating} iconSize={12} style={styles.rating} />
            ) : (
              <View style={styles.iconWithText}>
                <Icon name="MainCategorySkinAndHair" size={12} />
                <Text style={styles.smallText}>{t('NEW')}</Text>
              </View>
            )}
            <Divider vertical style={styles.divider} />
            <View style={styles.iconWithText}>
              <Icon name="Stethoscope" size={12} />
              <Text style={styles.smallText}>{`${visitCount} ${t('VISIT_COUNT')}`}</Text>
            </View>
          </View>
          <Text style={styles.name}>{joinTexts(firstName, lastName)}</Text>
          <Text style={styles.degree}>{degree}</Text>
          {onlinePrescription && (
            <View style={styles.iconWithText}>
              <Icon noFill name="Prescription" size={12} color={tokens.DOCTOR.DARK} />
              <Text style={styles.prescription}>{t('BADGES.ONLINE_PRESCRIPTION')}</Text>
            </View>
          )}
          <View style={styles.visitTypes}>
            {availableVisitTypes.map(({ type, title, icon }) => (
              <View key={type} style={styles.visitType}>
                <Image
                  alt={type === DoctorVisitType.INSTANT ? '' : title}
                  source={icon}
                  style={styles.visitTypeIcon}
                />
                {type === DoctorVisitType.INSTANT && <Text style={styles.instant}>{title}</Text>}
              </View>
            ))}
          </View>
        </View>
      </View>
      {tagNames.length > 0 && (
        <View style={styles.tags}>
          {tagNames.slice(0, MAX_VISIBLE_TAGS).map((tag) => (
            <Text key={tag} style={styles.tag}>
              {tag}
            </Text>
          ))}
          {hiddenTagCount > 0 && <Text style={[styles.tag, styles.hiddenTags]}>{`+${hiddenTagCount}`}</Text>}
        </View>
      )}
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, DOCTOR, PRIMARY, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    card: {
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    onlineBadge: { height: 16, marginBottom: 8 },
    row: { flexDirection: 'row-reverse', gap: 12 },
    portrait: { width: 88, height: 89 },
    details: { flex: 1, gap: 4 },
    statistics: {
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
    iconWithText: { flexDirection: 'row-reverse', alignItems: 'center', flexShrink: 1, gap: 4 },
    smallText: { flexShrink: 1, fontSize: 12 },
    name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    degree: { color: TEXT.REGULAR, fontSize: 10 },
    prescription: { color: DOCTOR.DARK, fontSize: 10 },
    visitTypes: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 4 },
    visitType: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      minHeight: 24,
      paddingHorizontal: 8,
      borderRadius: 12,
      backgroundColor: BACKGROUND.SUBTLE,
    },
    visitTypeIcon: { width: 16, height: 16 },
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
    hiddenTags: { backgroundColor: PRIMARY.LIGHT, color: PRIMARY.REGULAR, writingDirection: 'ltr' },
  }),
);
