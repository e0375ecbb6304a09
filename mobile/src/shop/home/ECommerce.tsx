import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useInvalidateLayoutQuery, useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { Sections } from '@mirvela/layout/src/Sections';
import { useLogScreenVisit } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { ECommerceHeader } from '../header/ECommerceHeader';

const HOMEPAGE_LAYOUT = [LayoutType.E_COMMERCE, 'homepage'] as const;

/** The shop's tab. The server defines its sections, so the shop can change them without an app update. */
export function ECommerce() {
  const isEnabled = true;
  // `Page` shows errors, so the query doesn't have to show a toast as well.
  const hidesErrorToast = true;
  const layout = useLayoutQuery(...HOMEPAGE_LAYOUT, isEnabled, hidesErrorToast);
  const { invalidate: invalidateLayout } = useInvalidateLayoutQuery(...HOMEPAGE_LAYOUT);
  useLogScreenVisit(AnalyticsEvents.ECommerceEnterHomePage);
  return (
    <Page
      {...getPageState(layout)}
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      header={<ECommerceHeader />}
    >
      <Sections
        sections={layout.data}
        layoutType={LayoutType.E_COMMERCE}
        invalidateLayout={invalidateLayout}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: PAGE.TAB_BOTTOM_PADDING } });
