import { useReducedMotion } from '@mirvela/core';
import type { TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

type Props = Pick<
  TelehealthDoctorDetail,
  'infoTitle' | 'medicalSystemCode' | 'council' | 'degree' | 'history'
>;

const LINES = 3;
const LINE = 24;
/** What is no longer than this shows whole. */
const SHORT = 120;

/** The doctor's licence and what there is to tell. */
export function DoctorDetailAbout({ infoTitle, medicalSystemCode, council, degree, history = '' }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_ABOUT' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const isStill = useReducedMotion();
  const closed = LINES * LINE * useTextScale();
  const isLong = history.length > SHORT;
  const [isOpen, open] = useState(false);
  // Measured on the whole text, however much of it shows.
  const [height, setHeight] = useState(closed);

  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {infoTitle}
      </Text>
      <View style={styles.licence}>
        <Icon name="CheckBadge" size={16} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
        <Text numberOfLines={1} style={styles.code}>
          {t('MEDICAL_CODE', { council, code: medicalSystemCode })}
        </Text>
      </View>
      <Text style={styles.text}>{degree}</Text>
      <Animated.View
        style={[
          styles.history,
          isLong && { maxHeight: isOpen ? height : closed, transitionDuration: isStill ? 0 : 300 },
        ]}
      >
        <Text style={styles.text} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
          {history}
        </Text>
      </Animated.View>
      {isLong && (
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isOpen}
          style={styles.more}
          onPress={() => open(!isOpen)}
        >
          <Text style={styles.moreText}>{t(isOpen ? 'SHOW_LESS' : 'SHOW_MORE')}</Text>
          <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} size={20} color={tokens.PRIMARY.REGULAR} />
        </Press>
      )}
    </View>
  );
}

const stylesOf = themed(({ PRIMARY, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    section: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    licence: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      alignSelf: 'flex-end',
      gap: 4,
      maxWidth: '100%',
      minHeight: 24,
      paddingHorizontal: 8,
      borderRadius: 12,
      backgroundColor: SEMANTIC.SUCCESS.LIGHT,
    },
    code: { flexShrink: 1, fontSize: 12 },
    text: { color: TEXT.REGULAR, fontSize: 14, lineHeight: LINE },
    history: { overflow: 'hidden', transitionProperty: 'maxHeight' } as object,
    more: { flexDirection: 'row-reverse', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
    moreText: { color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
