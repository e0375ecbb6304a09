import type { DoctorCategory } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsScreenFocused } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TagChips } from './TagChips';

type Props = {
  data: DoctorCategory;
  onPress: (categoryId: number) => void;
  /** The URL of what `onPress` opens, so that users can open it in a new tab. */
  href?: string;
};

const MAX_PICTURES = 5;
/** In pixels. Used to calculate how many pictures fit into the row. */
const WIDTH_PER_PICTURE = 29;

export function DoctorCategoryCard({ data: category, onPress, href }: Props) {
  const { id, name, tagNames, thumbnail: pictures = [], hasOnlineDoctor } = category;
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CATEGORY_CARD',
  });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [visiblePictureCount, setVisiblePictureCount] = useState(MAX_PICTURES);
  const isScreenFocused = useIsScreenFocused();

  function openCategory() {
    // After the first tap of a double tap, this screen has lost focus. The second tap must not open the page again.
    if (!isScreenFocused()) return;
    Analytics.logEvent(AnalyticsEvents.TelehealthChooseCategory, { categoryId: id });
    onPress(id);
  }

  return (
    <View style={styles.card}>
      {/* A link must not contain a button, so this link isn't the card itself: it lies behind the card's content. */}
      <Press
        role="link"
        aria-label={name}
        style={styles.linkArea}
        pressedStyle={styles.pressed}
        href={href}
        onPress={openCategory}
      />
      <View style={styles.content}>
        <View style={styles.titleRow}>
          <Text role="heading" aria-level={2} style={styles.name}>
            {name}
          </Text>
          {hasOnlineDoctor && (
            <View style={styles.onlineLabel}>
              <Text style={styles.onlineText}>{t('IS_ONLINE')}</Text>
            </View>
          )}
        </View>
        <TagChips tagItems={tagNames} />
        <Divider />
      </View>
      <View style={styles.footer}>
        <Button
          type="text"
          size="large"
          label={t('SEE_DOCTORS')}
          leftIcon={{ name: 'ArrowBack' }}
          onPress={openCategory}
        />
        <View
          style={styles.pictures}
          onLayout={({ nativeEvent }) =>
            setVisiblePictureCount(
              Math.min(MAX_PICTURES, Math.round(nativeEvent.layout.width / WIDTH_PER_PICTURE)),
            )
          }
        >
          {pictures.slice(0, visiblePictureCount).map((url) => (
            <Avatar
              key={url}
              alt=""
              size={28}
              source={resizeImage(url, { width: 100 })}
              style={styles.picture}
              containerStyle={styles.pictureContainer}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, SEMANTIC }) =>
  StyleSheet.create({
    card: {
      width: '100%',
      paddingHorizontal: 16,
      paddingBottom: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    linkArea: { ...StyleSheet.absoluteFill, borderRadius: 8 },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    onlineLabel: {
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderBottomLeftRadius: 8,
      borderBottomRightRadius: 8,
      backgroundColor: SEMANTIC.SUCCESS.LIGHT,
    },
    onlineText: { color: SEMANTIC.SUCCESS.DARK, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    content: { pointerEvents: 'none' },
    // The "online" label touches the card's top edge. `flex-start` keeps it there when a long name wraps.
    titleRow: { flexDirection: 'row-reverse', alignItems: 'flex-start', gap: 8 },
    name: { flex: 1, paddingTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
    footer: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      marginTop: 16,
      pointerEvents: 'box-none',
    },
    pictures: { flex: 1, flexDirection: 'row', pointerEvents: 'none' },
    pictureContainer: { marginRight: -5 },
    picture: { borderWidth: 2, borderColor: BACKGROUND.WHITE },
  }),
);
