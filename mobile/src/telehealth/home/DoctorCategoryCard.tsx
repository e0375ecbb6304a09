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

type Props = { data: DoctorCategory; onPress: (categoryId: number) => void };

const MOST = 5;
/** How much of the row a picture takes. */
const STEP = 29;

/** A topic with its doctors, to press anywhere. */
export function DoctorCategoryCard({ data, onPress }: Props) {
  const { id, name, tagNames, thumbnail = [], hasOnlineDoctor } = data;
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CATEGORY_CARD',
  });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const [room, setRoom] = useState(MOST);
  const isInFront = useIsScreenFocused();

  function open() {
    // A second tap of the same press.
    if (!isInFront()) return;
    Analytics.logEvent(AnalyticsEvents.TelehealthChooseCategory, { categoryId: id });
    onPress(id);
  }

  return (
    <View style={styles.card}>
      {/* Beneath the rest: a button can't lie within another one. */}
      <Press role="link" aria-label={name} style={styles.ground} pressedStyle={styles.held} onPress={open} />
      <View style={styles.content}>
        <View style={styles.top}>
          <Text role="heading" aria-level={2} style={styles.name}>
            {name}
          </Text>
          {hasOnlineDoctor && (
            <View style={styles.online}>
              <Text style={styles.onlineText}>{t('IS_ONLINE')}</Text>
            </View>
          )}
        </View>
        <TagChips tagItems={tagNames} />
        <Divider />
      </View>
      <View style={styles.bottom}>
        <Button
          type="text"
          size="large"
          label={t('SEE_DOCTORS')}
          leftIcon={{ name: 'ArrowBack' }}
          onPress={open}
        />
        <View
          style={styles.pictures}
          onLayout={({ nativeEvent }) => setRoom(Math.min(MOST, Math.round(nativeEvent.layout.width / STEP)))}
        >
          {thumbnail.slice(0, room).map((address) => (
            <Avatar
              key={address}
              alt=""
              size={28}
              source={resizeImage(address, { width: 100 })}
              style={styles.picture}
              containerStyle={styles.place}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, SEMANTIC }) =>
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
    ground: { ...StyleSheet.absoluteFill, borderRadius: 8 },
    held: { backgroundColor: BACKGROUND.LIGHTER },
    online: {
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderBottomLeftRadius: 8,
      borderBottomRightRadius: 8,
      backgroundColor: SEMANTIC.SUCCESS.LIGHT,
    },
    onlineText: { color: SEMANTIC.SUCCESS.DARK, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    content: { pointerEvents: 'none' },
    // The label hangs from the card's edge, and a long name ends beside it.
    top: { flexDirection: 'row-reverse', alignItems: 'flex-start', gap: 8 },
    name: { flex: 1, paddingTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
    bottom: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      marginTop: 16,
      pointerEvents: 'box-none',
    },
    pictures: { flex: 1, flexDirection: 'row', pointerEvents: 'none' },
    place: { marginRight: -5 },
    picture: { borderWidth: 2, borderColor: BACKGROUND.WHITE },
  }),
);
