import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type { DoctorVisitTypeOption } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

export const DoctorVisitTypeState = {
  SELECTED: 'SELECTED',
  NOT_SELECTED: 'NOT_SELECTED',
  /** Not on offer now. */
  DISABLED: 'DISABLED',
  /** Only tells what was booked. */
  DISPLAY: 'DISPLAY',
  HIGHLIGHT: 'HIGHLIGHT',
} as const;
export type DoctorVisitTypeState = (typeof DoctorVisitTypeState)[keyof typeof DoctorVisitTypeState];

type Props = Omit<DoctorVisitTypeOption, 'id' | 'isActive'> & {
  state: DoctorVisitTypeState;
  onPress?: () => void;
  /** Laid over the card. */
  style?: ComponentProps<typeof Animated.View>['style'];
};

const ICONS: Record<string, IconProps['name']> = {
  [DoctorVisitType.CHAT]: 'Comment',
  [DoctorVisitType.PHONE]: 'Call',
};

/** One way to consult a doctor: what it is, what it costs and how long she will wait. */
export function DoctorVisitTypeCard({
  type,
  title,
  price,
  duration,
  shouldShowDuration,
  waitingSla,
  tag,
  state,
  onPress,
  style,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_VISIT_TYPE_CARD',
  });
  const { tokens } = useTheme();
  const looks = looksOf(tokens);
  const look = looks[state] ?? looks.DISABLED;
  const ink = { color: look.ink };
  const name = duration && shouldShowDuration ? `${title} ${t('DURATION', { duration })}` : title;

  const content = (
    <>
      <View style={styles.row}>
        <Icon name={ICONS[type] ?? 'Clock'} size={24} color={look.icon} />
        <Text style={[styles.title, ink]}>{name}</Text>
        <Price
          showFree
          value={price}
          alignment="left"
          currencyColor={look.ink}
          customTextStyle={{ text: ink, value: styles.price, free: styles.price }}
        />
      </View>
      <View style={styles.row}>
        <Icon noFill name="Timer" size={16} color={look.waitIcon} />
        <Text style={[styles.wait, { color: look.wait }]}>{waitingSla}</Text>
      </View>
      {tag ? (
        <View style={[styles.tag, { backgroundColor: look.tag }]}>
          <Text style={[styles.tagText, { color: look.tagInk }]}>{tag}</Text>
        </View>
      ) : null}
    </>
  );

  return (
    <Animated.View style={[styles.card, look.card, style]}>
      {state === DoctorVisitTypeState.DISPLAY ? (
        <View style={styles.content}>{content}</View>
      ) : (
        <Press
          role="radio"
          aria-checked={state === DoctorVisitTypeState.SELECTED}
          disabled={look === looks.DISABLED}
          style={styles.content}
          onPress={onPress}
        >
          {content}
        </Press>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12 },
  content: { gap: 12, padding: 16, borderRadius: 12 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  price: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 24 },
  wait: { flex: 1, fontSize: 12 },
  tag: {
    position: 'absolute',
    top: -11,
    left: 16,
    justifyContent: 'center',
    minHeight: 20,
    paddingHorizontal: 8,
    borderRadius: 10,
  },
  tagText: { fontSize: 10 },
});

const looksOf = themed(({ BACKGROUND, DIVIDER, PRIMARY, TEXT }) => {
  const look = (borderColor: string, backgroundColor: string) =>
    StyleSheet.create({ card: { borderColor, backgroundColor } });
  const calm = {
    ...look(DIVIDER, BACKGROUND.WHITE),
    icon: TEXT.DARK,
    ink: TEXT.DARK,
    waitIcon: PRIMARY.REGULAR,
    wait: TEXT.REGULAR,
    tag: DIVIDER,
    tagInk: TEXT.REGULAR,
  };
  return {
    NOT_SELECTED: calm,
    DISPLAY: { ...calm, icon: PRIMARY.REGULAR },
    SELECTED: {
      ...calm,
      ...look(PRIMARY.REGULAR, PRIMARY.LIGHT),
      icon: PRIMARY.REGULAR,
      tag: PRIMARY.REGULAR,
      tagInk: BACKGROUND.WHITE,
    },
    HIGHLIGHT: {
      ...calm,
      ...look(PRIMARY.LIGHT, PRIMARY.LIGHT),
      icon: PRIMARY.REGULAR,
      tag: PRIMARY.LIGHT,
      // White can't be read on it.
      tagInk: TEXT.REGULAR,
    },
    DISABLED: {
      ...calm,
      icon: TEXT.LIGHT,
      ink: TEXT.LIGHT,
      waitIcon: TEXT.LIGHT,
      wait: TEXT.LIGHT,
      tagInk: TEXT.LIGHT,
    },
  };
});
