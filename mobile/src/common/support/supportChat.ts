export type SupportUser = {
  accountId: number;
  phoneNumber?: string;
  email?: string;
  name?: string;
  avatarUrl?: string;
};
export type SupportChatOptions = { token: string; user?: SupportUser };

export type SupportChatDimensions = {
  /** Distance of the support button from the bottom of the screen, in pixels. */
  marginBottom?: number;
  /**
   * Maximum width of the app. If this and `bodyWidth` are set, the support button has a margin on the right. Otherwise
   * it touches the right edge.
   */
  containerWidth?: number;
  /** Width of the window. */
  bodyWidth?: number;
};

export type SupportChatState = {
  /** Whether the floating support button is shown. */
  isButtonVisible: boolean;
  isOpen: boolean;
  options?: SupportChatOptions;
  dimensions: SupportChatDimensions;
  /** Increases when the user signs out, so that the next user gets a new chat page without the old conversation. */
  chatSessionNumber: number;
};

/** Commands for the chat page. They are available only after the page has reported that it is ready. */
export type ChatPageCommands = { setUser: (user: SupportUser) => void; reset: () => void };

/** Creates the store of the support chat. Screens call its `actions`, and the button and the chat render its state. */
export function createSupportChat() {
  let state: SupportChatState = {
    isButtonVisible: false,
    isOpen: false,
    dimensions: {},
    chatSessionNumber: 0,
  };
  let page: ChatPageCommands | undefined;
  const listeners = new Set<() => void>();
  const updateState = (changes: Partial<SupportChatState>) => {
    state = { ...state, ...changes };
    for (const notifyListener of listeners) notifyListener();
  };

  const open = () => {
    if (!page && !state.options?.token) console.warn('Gapify: No token found in initialize options!');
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
    connectPage(readyPage: ChatPageCommands) {
      page = readyPage;
      return () => {
        if (page === readyPage) page = undefined;
      };
    },

    /** This object must stay the same, because effects of the app shell depend on it. */
    actions: {
      get displayed() {
        return state.isButtonVisible;
      },
      /** Shows only the floating support button. `open` opens the chat itself. */
      showGapify: () => updateState({ isButtonVisible: true }),
      hideGapify: () => updateState({ isButtonVisible: false, isOpen: false }),
      open,
      close,
      toggle: () => (state.isOpen ? close() : open()),
      initialize: async (options: SupportChatOptions) => updateState({ options }),
      /** Does nothing until the page is ready. The page then receives the user that was passed to `initialize`. */
      setUser: (user: SupportUser) => page?.setUser(user),
      reset() {
        page?.reset();
        updateState({ isOpen: false, options: undefined, chatSessionNumber: state.chatSessionNumber + 1 });
      },
      setDimension(dimensions: SupportChatDimensions) {
        // If the margin is missing or 0, the button keeps its position.
        const marginBottom = dimensions.marginBottom || state.dimensions.marginBottom;
        updateState({ dimensions: { ...dimensions, marginBottom } });
      },
    },
  };
}

export type SupportChatStore = ReturnType<typeof createSupportChat>;
export type SupportChatActions = SupportChatStore['actions'];
