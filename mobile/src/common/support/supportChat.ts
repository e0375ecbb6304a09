export type SupportUser = {
  accountId: number;
  phoneNumber?: string;
  email?: string;
  name?: string;
  avatarUrl?: string;
};
export type SupportChatOptions = { token: string; user?: SupportUser };

export type SupportButtonPosition = {
  /** Distance of the support button from the bottom of the screen, in pixels. */
  marginBottom?: number;
  /**
   * Maximum width of the app, in pixels. If this and `bodyWidth` are set, the support button has a margin on the right.
   * Otherwise it touches the right edge.
   */
  containerWidth?: number;
  /** Width of the window, in pixels. */
  bodyWidth?: number;
};

export type SupportChatState = {
  /** Whether the floating support button is shown. */
  isButtonVisible: boolean;
  isOpen: boolean;
  options?: SupportChatOptions;
  buttonPosition: SupportButtonPosition;
  /** How often `reset` was called. After each reset, the chat page is created again, without the old conversation. */
  resetCount: number;
};

/** Commands for the chat page. They are available only after the page has reported that it is ready. */
export type ChatPageCommands = { setUser: (user: SupportUser) => void; reset: () => void };

/** Creates the store of the support chat. Screens call its `actions`, and the button and the chat render its state. */
export function createSupportChatStore() {
  let state: SupportChatState = {
    isButtonVisible: false,
    isOpen: false,
    buttonPosition: {},
    resetCount: 0,
  };
  let pageCommands: ChatPageCommands | undefined;
  const listeners = new Set<() => void>();
  const updateState = (changes: Partial<SupportChatState>) => {
    state = { ...state, ...changes };
    for (const notifyListener of listeners) notifyListener();
  };

  const open = () => {
    if (!pageCommands && !state.options?.token) console.warn('Gapify: No token found in initialize options!');
    updateState({ isOpen: true });
  };
  const close = () => updateState({ isOpen: false });

  return {
    getState: () => state,
    isVisible: () => state.isButtonVisible || state.isOpen,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    /** Call this when the chat page is ready to receive commands. Returns a function that disconnects the page. */
    connectPage(commandsOfReadyPage: ChatPageCommands) {
      pageCommands = commandsOfReadyPage;
      return () => {
        if (pageCommands === commandsOfReadyPage) pageCommands = undefined;
      };
    },

    /** This object must stay the same, because effects of the app shell depend on it. */
    actions: {
      /** Shows only the floating support button. `open` opens the chat itself. */
      showGapify: () => updateState({ isButtonVisible: true }),
      hideGapify: () => updateState({ isButtonVisible: false, isOpen: false }),
      open,
      close,
      toggle: () => (state.isOpen ? close() : open()),
      /** Sets the user and the app's token. */
      initialize: async (options: SupportChatOptions) => updateState({ options }),
      /** Does nothing until the page is ready. The page then receives the user that was passed to `initialize`. */
      setUser: (user: SupportUser) => pageCommands?.setUser(user),
      reset() {
        pageCommands?.reset();
        updateState({ isOpen: false, options: undefined, resetCount: state.resetCount + 1 });
      },
      setDimension(newPosition: SupportButtonPosition) {
        // If the margin is missing or 0, the button keeps its position.
        const marginBottom = newPosition.marginBottom || state.buttonPosition.marginBottom;
        updateState({ buttonPosition: { ...newPosition, marginBottom } });
      },
    },
  };
}

export type SupportChatStore = ReturnType<typeof createSupportChatStore>;
export type SupportChatActions = SupportChatStore['actions'];
