import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { LoadingOverlay } from '@mirvela/ui/src/web-view/LoadingOverlay';
import { Unreachable } from '@mirvela/ui/src/web-view/Unreachable';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type {
  SupportChatDimensions,
  SupportChatOptions,
  SupportChatStore,
} from '../common/support/supportChat';
import { fillPage, reset, setColorScheme, setUser, toggle } from './commands';
import { Frame } from './Frame';
import type { FrameHandle } from './frameProps';
import { isCloseMessage } from './page';
import { FAILED, READY } from './pageScript';

type Props = {
  chat: SupportChatStore;
  page: string;
  title: string;
  theme: string;
  isOpen: boolean;
  options?: SupportChatOptions;
  dimensions: SupportChatDimensions;
  hasFailed: boolean;
  onFail: () => void;
  onRetry: () => void;
};

/** The service at work. Until it is ready there is a way out; then the chat has its own. */
export function ServicePage({
  chat,
  page,
  title,
  theme,
  isOpen,
  options,
  dimensions,
  hasFailed,
  onFail,
  onRetry,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const frame = useRef<FrameHandle>(null);
  // How often the page has said so: each time it is told everything.
  const [ready, setReady] = useState(0);

  // In this order: she sees the chat when it knows her.
  useEffect(() => {
    if (ready) frame.current?.run(setColorScheme(theme));
  }, [ready, theme]);
  useEffect(() => {
    if (ready) frame.current?.run(fillPage());
  }, [ready, options, dimensions]);
  useEffect(() => {
    if (ready && options?.user) frame.current?.run(setUser(options.user));
  }, [ready, options]);
  useEffect(() => {
    if (ready) frame.current?.run(toggle(isOpen));
  }, [ready, isOpen]);

  useEffect(() => {
    if (!ready) return;
    return chat.connectPage({
      setUser: (user) => frame.current?.run(setUser(user)),
      reset: () => frame.current?.run(reset()),
    });
  }, [ready, chat]);

  function hear(message: string) {
    if (message === READY) setReady((times) => times + 1);
    else if (message === FAILED) {
      // Also a page that was ready can be lost, and its own way out with it.
      setReady(0);
      onFail();
    } else if (isCloseMessage(message)) chat.actions.close();
  }

  return (
    <>
      <Frame ref={frame} page={page} title={title} onMessage={hear} />
      {!ready && (
        <View style={styles.waiting}>
          {hasFailed ? <Unreachable onRetry={onRetry} /> : <LoadingOverlay />}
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
  waiting: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', top: 20, left: 20 },
});
