import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import { HorizontalItemList } from '@mirvela/layout/src/HorizontalItemList';
import { DOCTOR_CARD_SIZE } from '@mirvela/layout/src/sizes';
import type { BlockProps } from '@mirvela/layout/src/types';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { type RecommendedDoctor, RecommendedDoctorCard } from './RecommendedDoctorCard';

export function ClinicRecommendationBlock({
  items,
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['clinic-recommendation']) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CARD.STATS' });
  const { tokens } = useTheme();
  const isEmpty = !isLoading && !isError && items.length === 0;
  return (
    <DefaultBlock {...block}>
      {isEmpty ? (
        <View style={[styles.empty, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
          <EmptyState size="small" text={t('NO_SIMILAR_DOCTORS')} />
        </View>
      ) : (
        <HorizontalItemList
          {...{ isLoading, isError, refetch }}
          gap={8}
          height={DOCTOR_CARD_SIZE.height}
          skeleton={SKELETON}
        >
          {(items as RecommendedDoctor[]).map((doctor, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a doctor may be recommended twice
            <RecommendedDoctorCard key={index} {...doctor} />
          ))}
        </HorizontalItemList>
      )}
    </DefaultBlock>
  );
}

const styles = StyleSheet.create({
  empty: { height: DOCTOR_CARD_SIZE.height + SCROLL_BAR_PADDING },
  card: { ...DOCTOR_CARD_SIZE, borderRadius: 8 },
});

const SKELETON = [1, 2, 3, 4].map((card) => <Skeleton key={card} style={styles.card} />);
