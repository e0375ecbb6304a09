import { useInvalidateMattermostChannelsAndMembers } from '@mirvela/chat/src/channels/channels';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Sections } from '@mirvela/layout/src/Sections';
import { useLogScreenVisit } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { MyVisitsButton } from './MyVisitsButton';
import { TelehealthHeader } from './TelehealthHeader';

const { TELEHEALTH } = LayoutType;

/** The main screen of the clinic. The server defines its sections, so they can change without an app update. */
export function Telehealth() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.TELEHEALTH' });
  const isEnabled = true;
  // `Page` shows errors, so the query doesn't have to show a toast as well.
  const hidesErrorToasts = true;
  const layout = useLayoutQuery(TELEHEALTH, 'homepage-v2', isEnabled, hidesErrorToasts);
  const { invalidate: refetchUnreadMessages } = useInvalidateMattermostChannelsAndMembers();
  useFocusEffect(
    useCallback(() => {
      // Delay this request, so that the pictures of this tab are requested first.
      const timer = setTimeout(refetchUnreadMessages);
      return () => clearTimeout(timer);
    }, [refetchUnreadMessages]),
  );
  useLogScreenVisit(AnalyticsEvents.TelehealthHomePageVisit);

  return (
    <Page
      {...getPageState(layout)}
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      header={
        <TelehealthHeader leftActions={[<MyVisitsButton key="visits" unreadLabel={t('NEW_MESSAGE')} />]} />
      }
    >
      <Sections sections={layout.data} layoutType={TELEHEALTH} />
    </Page>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: PAGE.TAB_BOTTOM_PADDING } });
