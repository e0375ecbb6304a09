import { ExperimentKeys, useExperiment } from '@mirvela/data/src/account/experiments';
import { getResponseItems } from '@mirvela/data/src/layouts/getResponseItems';
import { getSortExperimentParams } from '@mirvela/data/src/layouts/getSortExperimentParams';
import {
  type SectionQueryOptions,
  useInvalidateLayoutBlockQuery,
  useLayoutBlockQuery,
} from '@mirvela/data/src/layouts/layouts';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { Suspense } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { toEventParameters } from './clickEvents';
import { DefaultBlock } from './DefaultBlock';
import { getBlockProps } from './getBlockProps';
import { BLOCK_COMPONENTS } from './registry';
import { estimateBlockHeight, hasOwnHeading } from './sizes';
import type { BlockBaseProps, HeadingProps } from './types';
import { UnknownBlock } from './UnknownBlock';

type Props = LayoutSection &
  Pick<BlockBaseProps, 'layoutType' | 'index' | 'invalidateLayout'> & {
    style?: StyleProp<ViewStyle>;
    /** Props from the page for its block. Props from the section override them. */
    defaultBlockProps?: Pick<HeadingProps, 'titleStyle'> & Record<string, unknown>;
    /** Options for the query that loads the block's data. */
    queryProps?: SectionQueryOptions;
  };

const EMPTY_DATA: unknown[] = [];

/** Loads the data of one section and renders the block component that is registered for its type. */
export function BlockDataWrapper({
  style,
  defaultBlockProps,
  queryProps,
  layoutType,
  index,
  invalidateLayout,
  ...section
}: Props) {
  const { id, sectionType, metadata, showMoreUrl: url, showMoreUrlType: type } = section;
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.LAYOUT.BLOCKS.BLOCK_DATA_WRAPPER' });
  const { width } = useWindowDimensions();
  const { deepLink } = useDeepLink();
  const sortParams = getSortExperimentParams(useExperiment(ExperimentKeys.ECOMMERCE_COLLECTION_SORT).data);
  const needsData = sectionType !== 'largeImage';
  const query = useLayoutBlockQuery(section, needsData, true, queryProps, sortParams);
  const { errorUpdateCount: errorCount, refetch } = query;
  // An empty response means that there are no items. Without `EMPTY_DATA`, the block would show its skeleton forever.
  const responseBody = query.data ?? (query.isSuccess ? EMPTY_DATA : undefined);
  const { invalidate } = useInvalidateLayoutBlockQuery(section);

  const Block = BLOCK_COMPONENTS[sectionType];
  if (!Block) return <UnknownBlock sectionType={sectionType} />;

  const isDataMissing = responseBody === undefined;
  const props = getBlockProps({
    section,
    data: getResponseItems(responseBody),
    defaultProps: defaultBlockProps,
    commonBlockProps: {
      // Use the error count, because the query's `isError` becomes false during a retry: a skeleton would flash.
      isLoading: isDataMissing && errorCount === 0,
      isError: isDataMissing && errorCount > 0,
      refetch: {
        label: t('ERROR.LABEL'),
        onPress: (refetchesAllWithSameUrl) => (refetchesAllWithSameUrl ? invalidate() : refetch()),
      },
      invalidateLayout,
      layoutType,
      index,
      id,
      metadata,
    },
    openHeadingLink() {
      if (!url) return;
      const label = section.showMoreUrlLabel;
      Analytics.logEvent(
        AnalyticsEvents.ShowMoreUrlClick,
        toEventParameters({ label, blockIndex: index, blockId: id, url, type }),
      );
      deepLink({ type, url });
    },
    openLastCellLink: () => deepLink({ type: section.viewMoreUrlType, url: section.viewMoreUrl }),
  });
  const placeholder = <View style={{ height: estimateBlockHeight(sectionType, width, metadata) }} />;
  const fallback = hasOwnHeading(sectionType) ? (
    placeholder
  ) : (
    <DefaultBlock {...props}>{placeholder}</DefaultBlock>
  );
  return (
    <View style={[styles.block, style]}>
      <LocalErrorBoundary resetKey={responseBody}>
        <Suspense fallback={fallback}>
          <Block {...props} />
        </Suspense>
      </LocalErrorBoundary>
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginVertical: 18 } });
