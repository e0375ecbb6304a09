import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentProps, Ref } from 'react';
import { type Text as NativeText, StyleSheet, View } from 'react-native';
import { DoctorVisitTypeCard, DoctorVisitTypeState } from './DoctorVisitTypeCard';

type Props = Pick<TelehealthDoctorDetail, 'visitTypes' | 'responseTimeRange' | 'isOnline'> & {
  /** Ref of the heading, so that a page can move the focus to it. */
  ref?: Ref<NativeText>;
  /** The selected visit type. */
  value?: DoctorVisitTypeOption;
  onChange: (visitType: DoctorVisitTypeOption) => void;
  /** Called with the selector's vertical position in its parent, so that a page can scroll to it. */
  setReservationTypeY?: (y: number) => void;
  /** The style of all cards except the selected one, for example to highlight them. Not the style of the selector. */
  style?: ComponentProps<typeof DoctorVisitTypeCard>['style'];
};

// Lets code move the focus to the heading in browsers. With -1, the Tab key still skips it.
const programmaticFocusProps = { tabIndex: -1 };

/** Lets the user choose a visit type, such as chat or phone. All of them are disabled while the doctor is offline. */
export function DoctorVisitTypeSelector({
  ref,
  visitTypes = [],
  responseTimeRange,
  isOnline,
  value: selectedVisitType,
  onChange,
  setReservationTypeY: onPositionChange,
  style: unselectedCardStyle,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_VISIT_TYPE_SELECTOR',
  });
  const { tokens } = useTheme();

  function getCardState({ id, isActive }: DoctorVisitTypeOption) {
    if (!isActive || !isOnline) return DoctorVisitTypeState.DISABLED;
    return id === selectedVisitType?.id ? DoctorVisitTypeState.SELECTED : DoctorVisitTypeState.NOT_SELECTED;
  }

  return (
    <View
      style={styles.section}
      onLayout={onPositionChange && (({ nativeEvent }) => onPositionChange(nativeEvent.layout.y))}
    >
      <View style={styles.heading}>
        <Text ref={ref} role="heading" aria-level={2} {...programmaticFocusProps} style={styles.title}>
          {t('VISIT_TYPE')}
        </Text>
        {responseTimeRange ? (
          <View style={styles.responseTime}>
            <Icon name="Info" size={20} color={tokens.DOCTOR.DARK} />
            <Text style={[styles.responseTimeText, { color: tokens.DOCTOR.DARK }]}>{responseTimeRange}</Text>
          </View>
        ) : null}
      </View>
      <View role="radiogroup" aria-label={t('VISIT_TYPE')} style={styles.cards}>
        {visitTypes.map((visitType) => {
          const state = getCardState(visitType);
          return (
            <DoctorVisitTypeCard
              key={visitType.id}
              {...visitType}
              state={state}
              style={state === DoctorVisitTypeState.SELECTED ? undefined : unselectedCardStyle}
              onPress={() => {
                onChange(visitType);
                Analytics.logEvent(AnalyticsEvents.SelectVisitType, { visitType: String(visitType.id) });
              }}
            />
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
  heading: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  // A heading needs no focus ring. Set the outline style as well: with the default `auto`, browsers ignore the width.
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, outlineStyle: 'solid', outlineWidth: 0 },
  responseTime: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4, flexShrink: 1 },
  responseTimeText: { flexShrink: 1, fontSize: 12 },
  cards: { gap: 16 },
});
