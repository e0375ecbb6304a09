import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { LoadingOverlay } from '@mirvela/ui/src/web-view/LoadingOverlay';
import { PageLoadError } from '@mirvela/ui/src/web-view/PageLoadError';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type {
  SupportChatDimensions,
  SupportChatOptions,
  SupportChatStore,
} from '../common/support/supportChat';
import { isCloseMessage } from './buildSupportPage';
import {
  createColorSchemeCommand,
  createFillPageCommand,
  createResetCommand,
  createToggleCommand,
  createUserCommand,
} from './commands';
import { Frame } from './Frame';
import type { FrameHandle } from './frameProps';
import { LOAD_ERROR_MESSAGE, READY_MESSAGE } from './pageScript';

type Props = {
  chat: SupportChatStore;
  html: string;
  title: string;
  theme: string;
  isOpen: boolean;
  options?: SupportChatOptions;
  dimensions: SupportChatDimensions;
  hasFailed: boolean;
  onPageError: () => void;
  onRetry: () => void;
};

/** Renders the chat page and sends it commands. Until the page is ready, this component shows a close button. */
export function ChatPage({
  chat,
  html,
  title,
  theme,
  isOpen,
  options,
  dimensions,
  hasFailed,
  onPageError,
  onRetry,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const frame = useRef<FrameHandle>(null);
  // Counts how often the page has reported that it is ready. Each time, the effects below send all commands again.
  const [readyCount, setReadyCount] = useState(0);

  // The order of these effects matters: the chat must know the user before it opens.
  useEffect(() => {
    if (readyCount) frame.current?.run(createColorSchemeCommand(theme));
  }, [readyCount, theme]);
  useEffect(() => {
    if (readyCount) frame.current?.run(createFillPageCommand());
  }, [readyCount, options, dimensions]);
  useEffect(() => {
    if (readyCount && options?.user) frame.current?.run(createUserCommand(options.user));
  }, [readyCount, options]);
  useEffect(() => {
    if (readyCount) frame.current?.run(createToggleCommand(isOpen));
  }, [readyCount, isOpen]);

  useEffect(() => {
    if (!readyCount) return;
    return chat.connectPage({
      setUser: (user) => frame.current?.run(createUserCommand(user)),
      reset: () => frame.current?.run(createResetCommand()),
    });
  }, [readyCount, chat]);

  function handleMessage(message: string) {
    if (message === READY_MESSAGE) setReadyCount((count) => count + 1);
    else if (message === LOAD_ERROR_MESSAGE) {
      // The page can also crash after it was ready. Its own close button is then gone, so show ours again.
      setReadyCount(0);
      onPageError();
    } else if (isCloseMessage(message)) chat.actions.close();
  }

  return (
    <>
      <Frame ref={frame} html={html} title={title} onMessage={handleMessage} />
      {!readyCount && (
        <View style={styles.loadingLayer}>
          {hasFailed ? <PageLoadError onRetry={onRetry} /> : <LoadingOverlay />}
          <Icon
            name="Close"
            aria-label={t('CLOSE')}
            containerStyle={styles.close}
            onPress={chat.actions.close}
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
