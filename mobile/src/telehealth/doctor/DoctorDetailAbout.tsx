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
> & {
  /** Called when the user expands or collapses the biography. */
  onExpandChange?: (isExpanded: boolean) => void;
};

const COLLAPSED_LINE_COUNT = 3;
const LINE_HEIGHT = 24;
/** In characters. A biography up to this length is always shown in full, without a button to expand it. */
const MAX_LENGTH_WITHOUT_EXPAND_BUTTON = 120;

/** The doctor's licence, degree and professional biography. A long biography is collapsed until the user expands it. */
export function DoctorDetailAbout({
  infoTitle: sectionTitle,
  medicalSystemCode: licenceNumber,
  council: medicalCouncil,
  degree,
  history: biography = '',
  onExpandChange,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_ABOUT' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const prefersReducedMotion = useReducedMotion();
  const collapsedHeight = COLLAPSED_LINE_COUNT * LINE_HEIGHT * useTextScale();
  const canCollapse = biography.length > MAX_LENGTH_WITHOUT_EXPAND_BUTTON;
  const [isExpanded, setIsExpanded] = useState(false);
  // Height of the complete text, also while it's collapsed. The animation needs it to expand the text.
  const [fullHeight, setFullHeight] = useState(collapsedHeight);

  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {sectionTitle}
      </Text>
      <View style={styles.licence}>
        <Icon name="CheckBadge" size={16} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
        <Text numberOfLines={1} style={styles.licenceText}>
          {t('MEDICAL_CODE', { council: medicalCouncil, code: licenceNumber })}
        </Text>
      </View>
      <Text style={styles.text}>{degree}</Text>
      <Animated.View
        style={[
          styles.biography,
          canCollapse && {
            maxHeight: isExpanded ? fullHeight : collapsedHeight,
            transitionDuration: prefersReducedMotion ? 0 : 300,
          },
        ]}
      >
        <Text style={styles.text} onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}>
          {biography}
        </Text>
      </Animated.View>
      {canCollapse && (
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isExpanded}
          style={styles.toggleButton}
          onPress={() => {
            setIsExpanded(!isExpanded);
            onExpandChange?.(!isExpanded);
          }}
        >
          <Text style={styles.toggleLabel}>{t(isExpanded ? 'SHOW_LESS' : 'SHOW_MORE')}</Text>
          <Icon name={isExpanded ? 'ExpandLess' : 'ExpandMore'} size={20} color={tokens.PRIMARY.REGULAR} />
        </Press>
      )}
    </View>
  );
}

const getStyles = themed(({ PRIMARY, SEMANTIC, TEXT }) =>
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
    licenceText: { flexShrink: 1, fontSize: 12 },
    text: { color: TEXT.REGULAR, fontSize: 14, lineHeight: LINE_HEIGHT },
    biography: { overflow: 'hidden', transitionProperty: 'maxHeight' } as object,
    toggleButton: { flexDirection: 'row-reverse', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
    toggleLabel: { color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
