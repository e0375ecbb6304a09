import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { acceptTerms } from './terms';

type Props = {
  visible: boolean;
  /** Called when the device has stored that the user accepts the terms. */
  onConfirm: () => void;
  onBackButtonPress: () => void;
};

/** Asks the user to accept the community terms. It doesn't cover the tab bar, so users can leave without accepting. */
export function CommunityTermsModal({ visible, onConfirm, onBackButtonPress }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.COMMUNITY_TERMS' });
  const { width } = useWindowDimensions();
  // The button stays disabled until the terms have loaded, because users must be able to read them first.
  const [hasLoaded, setHasLoaded] = useState(false);
  const { getQueryData } = useQueryClient();

  async function accept() {
    const accountId = getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
    if (accountId === undefined) return;
    try {
      await acceptTerms(accountId);
    } catch {
      // The modal stays open, so the user can press the button again.
      return;
    }
    onConfirm();
  }

  return (
    <Modal
      visible={visible}
      type="fullHeight"
      isScrollable
      coverScreen={false}
      backdropPressClose={false}
      aria-label={t('TITLE')}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      onBackButtonPress={onBackButtonPress}
      FloatingComponent={
        <BottomBar style={styles.bottomBar}>
          <Button
            size="large"
            label={t('AGREED')}
            disabled={!hasLoaded}
            style={styles.button}
            onPress={accept}
          />
        </BottomBar>
      }
    >
      <View style={styles.termsPage}>
        <WebView url={FetchApi.baseURL + URLS.COMMUNITY_TERMS} onLoadCompleted={() => setHasLoaded(true)} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  // Space for the floating button, which would otherwise cover the last lines.
  termsPage: { flexGrow: 1, paddingBottom: 96 },
  bottomBar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingBottom: 48,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  button: { paddingHorizontal: 40 },
});
