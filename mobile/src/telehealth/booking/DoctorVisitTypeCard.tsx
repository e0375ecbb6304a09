import { joinTexts } from '@mirvela/core';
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
  /** The visit type can't be booked now. */
  DISABLED: 'DISABLED',
  /** Read-only: the card shows a visit type that is already booked, and can't be pressed. */
  DISPLAY: 'DISPLAY',
  /** Emphasizes a card that isn't selected. Only for other apps that import this component. */
  HIGHLIGHT: 'HIGHLIGHT',
} as const;
export type DoctorVisitTypeState = (typeof DoctorVisitTypeState)[keyof typeof DoctorVisitTypeState];

type Props = Omit<DoctorVisitTypeOption, 'id' | 'isActive'> & {
  state: DoctorVisitTypeState;
  onPress?: () => void;
  /** Overrides the card's own style, for example to animate its background. */
  style?: ComponentProps<typeof Animated.View>['style'];
};

const ICONS: Record<string, IconProps['name']> = {
  [DoctorVisitType.CHAT]: 'Comment',
  [DoctorVisitType.PHONE]: 'Call',
};

/** Shows one way to consult a doctor, such as chat or phone, with its price and the promised waiting time. */
export function DoctorVisitTypeCard({
  type,
  title,
  price,
  duration,
  shouldShowDuration,
  waitingSla: promisedWaitingTime,
  tag,
  state,
  onPress,
  style,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_VISIT_TYPE_CARD',
  });
  const { tokens } = useTheme();
  const palettes = getPalettes(tokens);
  const palette = palettes[state] ?? palettes.DISABLED;
  const textColorStyle = { color: palette.textColor };
  const label = joinTexts(title, duration && shouldShowDuration ? t('DURATION', { duration }) : undefined);

  const content = (
    <>
      <View style={styles.row}>
        <Icon name={ICONS[type] ?? 'Clock'} size={24} color={palette.iconColor} />
        <Text style={[styles.title, textColorStyle]}>{label}</Text>
        <Price
          showFree
          value={price}
          alignment="left"
          currencyColor={palette.textColor}
          customTextStyle={{ text: textColorStyle, value: styles.price, free: styles.price }}
        />
      </View>
      <View style={styles.row}>
        <Icon noFill name="Timer" size={16} color={palette.timerIconColor} />
        <Text style={[styles.waitingTime, { color: palette.waitingTimeColor }]}>{promisedWaitingTime}</Text>
      </View>
      {tag ? (
        <View style={[styles.tag, { backgroundColor: palette.tagBackground }]}>
          <Text style={[styles.tagText, { color: palette.tagTextColor }]}>{tag}</Text>
        </View>
      ) : null}
    </>
  );

  return (
    <Animated.View style={[styles.card, palette.card, style]}>
      {state === DoctorVisitTypeState.DISPLAY ? (
        <View style={styles.content}>{content}</View>
      ) : (
        <Press
          role="radio"
          aria-checked={state === DoctorVisitTypeState.SELECTED}
          disabled={palette === palettes.DISABLED}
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
  waitingTime: { flex: 1, fontSize: 12 },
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

const getPalettes = themed(({ BACKGROUND, DIVIDER, PRIMARY, TEXT }) => {
  const createCardStyle = (borderColor: string, backgroundColor: string) =>
    StyleSheet.create({ card: { borderColor, backgroundColor } });
  const defaultPalette = {
    ...createCardStyle(DIVIDER, BACKGROUND.WHITE),
    iconColor: TEXT.DARK,
    textColor: TEXT.DARK,
    timerIconColor: PRIMARY.REGULAR,
    waitingTimeColor: TEXT.REGULAR,
    tagBackground: DIVIDER,
    tagTextColor: TEXT.REGULAR,
  };
  return {
    NOT_SELECTED: defaultPalette,
    DISPLAY: { ...defaultPalette, iconColor: PRIMARY.REGULAR },
    SELECTED: {
      ...defaultPalette,
      ...createCardStyle(PRIMARY.REGULAR, PRIMARY.LIGHT),
      iconColor: PRIMARY.REGULAR,
      tagBackground: PRIMARY.REGULAR,
      tagTextColor: BACKGROUND.WHITE,
    },
    HIGHLIGHT: {
      ...defaultPalette,
      ...createCardStyle(PRIMARY.LIGHT, PRIMARY.LIGHT),
      iconColor: PRIMARY.REGULAR,
      tagBackground: PRIMARY.LIGHT,
      // White text would be unreadable on this light background.
      tagTextColor: TEXT.REGULAR,
    },
    DISABLED: {
      ...defaultPalette,
      iconColor: TEXT.LIGHT,
      textColor: TEXT.LIGHT,
      timerIconColor: TEXT.LIGHT,
      waitingTimeColor: TEXT.LIGHT,
      tagTextColor: TEXT.LIGHT,
    },
  };
});
