import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { LoadingOverlay } from '@mirvela/ui/src/web-view/LoadingOverlay';
import { WebPageErrorMessage } from '@mirvela/ui/src/web-view/WebPageErrorMessage';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type {
  SupportButtonPosition,
  SupportChatOptions,
  SupportChatStore,
} from '../common/support/supportChat';
import { isCloseMessage } from './buildChatPageHtml';
import { ChatPageFrame } from './ChatPageFrame';
import type { FrameHandle } from './chatPageFrameProps';
import {
  createColorSchemeCommand,
  createFullPageLayoutCommand,
  createResetCommand,
  createToggleCommand,
  createUserCommand,
} from './commands';
import { PAGE_FAILED_MESSAGE, READY_MESSAGE } from './pageScript';

type Props = {
  chatStore: SupportChatStore;
  html: string;
  title: string;
  theme: string;
  isOpen: boolean;
  options?: SupportChatOptions;
  buttonPosition: SupportButtonPosition;
  hasFailed: boolean;
  onPageError: () => void;
  onRetry: () => void;
};

/** Renders the chat page and sends it commands. Until the page is ready, this component shows a close button. */
export function ChatPage({
  chatStore,
  html,
  title,
  theme,
  isOpen,
  options,
  buttonPosition,
  hasFailed,
  onPageError,
  onRetry,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const frame = useRef<FrameHandle>(null);
  // Counts how often the page has reported that it is ready. Each time, the effects below send all commands again.
  const [pageReadyCount, setPageReadyCount] = useState(0);

  // The order of these effects matters: the chat must know the user before it opens.
  useEffect(() => {
    if (pageReadyCount) frame.current?.run(createColorSchemeCommand(theme));
  }, [pageReadyCount, theme]);
  useEffect(() => {
    if (pageReadyCount) frame.current?.run(createFullPageLayoutCommand());
  }, [pageReadyCount, options, buttonPosition]);
  useEffect(() => {
    if (pageReadyCount && options?.user) frame.current?.run(createUserCommand(options.user));
  }, [pageReadyCount, options]);
  useEffect(() => {
    if (pageReadyCount) frame.current?.run(createToggleCommand(isOpen));
  }, [pageReadyCount, isOpen]);

  useEffect(() => {
    if (!pageReadyCount) return;
    return chatStore.connectPage({
      setUser: (user) => frame.current?.run(createUserCommand(user)),
      reset: () => frame.current?.run(createResetCommand()),
    });
  }, [pageReadyCount, chatStore]);

  function handleMessage(message: string) {
    if (message === READY_MESSAGE) setPageReadyCount((count) => count + 1);
    else if (message === PAGE_FAILED_MESSAGE) {
      // The page can also crash after it was ready. Its own close button is then gone, so show ours again.
      setPageReadyCount(0);
      onPageError();
    } else if (isCloseMessage(message)) chatStore.actions.close();
  }

  return (
    <>
      <ChatPageFrame ref={frame} html={html} title={title} onMessage={handleMessage} />
      {!pageReadyCount && (
        <View style={styles.loadingLayer}>
          {hasFailed ? <WebPageErrorMessage onRetry={onRetry} /> : <LoadingOverlay />}
          <Icon
            name="Close"
            aria-label={t('CLOSE')}
            containerStyle={styles.close}
            onPress={chatStore.actions.close}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  loadingLayer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', top: 20, left: 20 },
});
