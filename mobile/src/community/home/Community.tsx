/*
 * Shows the community's home page: a search field in the header, the sections of the layout below
 * it, and the search results on top of them while there is a search text. `useCommunityTerms`
 * decides whether the user may see the page: until the terms are accepted, the page counts as
 * loading and the modal asks for consent. Each of the two lists has its own ref, so that a press
 * on the active tab can scroll the one in front.
 */
import { CommunityLayoutSlug } from '@mirvela/data/src/community/enums';
import { useCommunityLayout } from '@mirvela/data/src/community/layouts';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, useActiveTabPress } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { OverlayHost } from '@mirvela/ui/src/overlay/hosts';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { Page } from '@mirvela/ui/src/page/Page';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommunitySections } from '../sections/CommunitySections';
import { CommunityTermsModal } from './CommunityTermsModal';
import { SearchResults } from './SearchResults';
import { useCommunityTerms } from './useCommunityTerms';

export function Community() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY' });
  const { tokens } = useTheme();
  const { isAccepted, isModalOpen, handleAcceptance } = useCommunityTerms();
  const layoutQuery = useCommunityLayout(isAccepted, CommunityLayoutSlug.HOME_PAGE, true);
  const { data: layout } = layoutQuery;
  const [searchText, setSearchText] = useState('');
  // Derived from the text instead of stored, so clearing the search field is enough to bring the
  // sections back.
  const isSearching = searchText !== '';
  const sectionList = useRef<ListHandle>(null);
  const resultList = useRef<ListHandle>(null);
  useActiveTabPress(() => {
    // The sections stay mounted during a search, so both refs can be set at once and the visible
    // list has to be chosen. The handle is null while its list isn't mounted, and the press then
    // does nothing.
    const { current } = isSearching ? resultList : sectionList;
    current?.scrollToOffset({ offset: 0, animated: true });
  });

  return (
    // A `Page` hides its children while it loads. The modal must be visible then, so it needs a host outside the
    // `Page`.
    <OverlayHost>
      <Page
        {...getPageState(layoutQuery)}
        isLoading={!isAccepted || layoutQuery.isLoading}
        hasHorizontalPadding={false}
        centered={false}
        header={
          <Header hasBack={false} hasAvatar>
            <SearchInput
              size="small"
              placeholder={t('SEARCH_INPUT_PLACEHOLDER')}
              containerStyle={styles.search}
              onSearch={setSearchText}
            />
          </Header>
        }
      >
        {/* Hide the sections during a search instead of unmounting them, to keep their scroll position. */}
        <View aria-hidden={isSearching} style={[styles.sections, isSearching && styles.hidden]}>
          {layout && <CommunitySections ref={sectionList} sections={layout.sections} />}
        </View>
        {isSearching && (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
            <SearchResults ref={resultList} text={searchText} />
            <KeyboardSpacer />
          </View>
        )}
      </Page>
      <CommunityTermsModal
        visible={isModalOpen}
        onConfirm={handleAcceptance}
        onBackButtonPress={() => goBackOrOpen('Home')}
      />
    </OverlayHost>
  );
}

/**
 * `visibility` hides the sections but keeps their layout. The cast is there because React Native's
 * style types don't include this property.
 */
const styles = StyleSheet.create({
  search: { flex: 1 },
  sections: { flex: 1, width: '100%' },
  hidden: { visibility: 'hidden' } as object,
});
