import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

type Props = { visible: boolean; onConfirm: () => void; onBackButtonPress: () => void };

/** The terms of the community. The tab bar stays in reach for whoever doesn't agree. */
export function CommunityTermsModal({ visible, onConfirm, onBackButtonPress }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.COMMUNITY_TERMS' });
  const { width } = useWindowDimensions();
  // Nobody agrees to what she couldn't read.
  const [isShown, setShown] = useState(false);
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
        <BottomBar style={styles.floating}>
          <Button
            size="large"
            label={t('AGREED')}
            disabled={!isShown}
            style={styles.button}
            onPress={onConfirm}
          />
        </BottomBar>
      }
    >
      <View style={styles.page}>
        <WebView url={FetchApi.baseURL + URLS.COMMUNITY_TERMS} onLoadCompleted={() => setShown(true)} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  // The last lines can be scrolled clear of the button.
  page: { flexGrow: 1, paddingBottom: 96 },
  floating: {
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
