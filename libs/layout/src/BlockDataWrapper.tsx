import { ExperimentKeys, useExperiment } from '@mirvela/data/src/account/experiments';
import { getSortParams } from '@mirvela/data/src/layouts/getSortParams';
import {
  type BlockQueryOptions,
  useInvalidateLayoutBlockQuery,
  useLayoutBlockQuery,
} from '@mirvela/data/src/layouts/layouts';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { unwrapItems } from '@mirvela/data/src/layouts/unwrapItems';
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
    /** What the page wishes of its blocks. What the section says goes before it. */
    defaultBlockProps?: Pick<HeadingProps, 'titleStyle'> & Record<string, unknown>;
    /** How the rows are asked for. */
    queryProps?: BlockQueryOptions;
  };

const NO_ROWS: unknown[] = [];

/** Draws one section of a page that the server describes, with rows that it fetches by itself. */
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
  const sorting = getSortParams(useExperiment(ExperimentKeys.ECOMMERCE_COLLECTION_SORT).data);
  const hasRows = sectionType !== 'largeImage';
  const rows = useLayoutBlockQuery(section, hasRows, true, queryProps, sorting);
  const { errorUpdateCount: failures, refetch } = rows;
  // An answer that holds nothing has no rows: there is nothing more to wait for.
  const body = rows.data ?? (rows.isSuccess ? NO_ROWS : undefined);
  const { invalidate } = useInvalidateLayoutBlockQuery(section);

  const Block = BLOCK_COMPONENTS[sectionType];
  if (!Block) return <UnknownBlock sectionType={sectionType} />;

  const isMissing = body === undefined;
  const props = getBlockProps({
    section,
    data: unwrapItems(body),
    defaults: defaultBlockProps,
    base: {
      // The query forgets its failure as soon as it tries again, and a skeleton would flash.
      isLoading: isMissing && failures === 0,
      isError: isMissing && failures > 0,
      refetch: { label: t('ERROR.LABEL'), onPress: (force) => (force ? invalidate() : refetch()) },
      invalidateLayout,
      layoutType,
      index,
      id,
      metadata,
    },
    onShowMore() {
      if (!url) return;
      const label = section.showMoreUrlLabel;
      Analytics.logEvent(
        AnalyticsEvents.ShowMoreUrlClick,
        toEventParameters({ label, blockIndex: index, blockId: id, url, type }),
      );
      deepLink({ type, url });
    },
    onViewMore: () => deepLink({ type: section.viewMoreUrlType, url: section.viewMoreUrl }),
  });
  const room = <View style={{ height: estimateBlockHeight(sectionType, width, metadata) }} />;
  const ahead = hasOwnHeading(sectionType) ? room : <DefaultBlock {...props}>{room}</DefaultBlock>;
  return (
    <View style={[styles.block, style]}>
      <LocalErrorBoundary resetKey={body}>
        <Suspense fallback={ahead}>
          <Block {...props} />
        </Suspense>
      </LocalErrorBoundary>
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginVertical: 18 } });
