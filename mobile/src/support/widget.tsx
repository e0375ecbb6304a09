import { patiently } from '@mirvela/core';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createChat, type Operations } from './chatState';
import type { SupportChatProps } from './SupportChat';
import { HAS_SERVICE } from './service';

export type { SupportUser } from './chatState';
export { GapifyTokens } from './service';

function missing(): never {
  throw new Error(
    'Gapify is not initialized.\nplease ensure that provider is used and the `initialize command is called`',
  );
}

const Context = createContext<Operations>({
  displayed: false,
  showGapify: missing,
  hideGapify: missing,
  open: missing,
  close: missing,
  toggle: missing,
  initialize: missing,
  setUser: missing,
  reset: missing,
  setDimension: missing,
});

type Props = {
  children: ReactNode;
  /** Of the layer that the button stands in. */
  style?: StyleProp<ViewStyle>;
};

/** The support chat over the screens. Its code comes when the button is to show for the first time. */
export function GapifyProvider({ children, style }: Props) {
  const [chat] = useState(createChat);
  const isWanted = useSyncExternalStore(
    chat.follow,
    () => HAS_SERVICE && chat.isNeeded(),
    () => false,
  );
  const [SupportChat, setSupportChat] = useState<ComponentType<SupportChatProps>>();
  useEffect(() => {
    // Without it the app goes on as ever.
    if (isWanted)
      patiently(() => import('./SupportChat')).then(
        (code) => setSupportChat(() => code.SupportChat),
        () => {},
      );
  }, [isWanted]);
  return (
    <Context.Provider value={chat.operations}>
      {children}
      {SupportChat && <SupportChat chat={chat} style={style} />}
    </Context.Provider>
  );
}

export const useGapify = () => useContext(Context);
