export type SupportUser = {
  accountId: number;
  phoneNumber?: string;
  email?: string;
  name?: string;
  avatarUrl?: string;
};
export type SupportChatOptions = { token: string; user?: SupportUser };

export type SupportChatDimensions = {
  /** How far the button stands above the lower edge. */
  marginBottom?: number;
  containerWidth?: number;
  bodyWidth?: number;
};

export type SupportChatState = {
  /** The button shows. */
  displayed: boolean;
  isOpen: boolean;
  options?: SupportChatOptions;
  dimensions: SupportChatDimensions;
  /** Counts those who have used the chat since the start: each gets a page of her own. */
  visitorNumber: number;
};

/** What a page of the service can do once it is ready. */
export type SupportChatPage = { setUser: (user: SupportUser) => void; reset: () => void };

/** What the screens ask of the support chat, and what its button and page are drawn from. */
export function createSupportChat() {
  let state: SupportChatState = { displayed: false, isOpen: false, dimensions: {}, visitorNumber: 0 };
  let page: SupportChatPage | undefined;
  const listeners = new Set<() => void>();
  const change = (part: Partial<SupportChatState>) => {
    state = { ...state, ...part };
    for (const changed of listeners) changed();
  };

  const open = () => {
    if (!page && !state.options?.token) console.warn('Gapify: No token found in initialize options!');
    change({ isOpen: true });
  };
  const close = () => change({ isOpen: false });

  return {
    getState: () => state,
    isVisible: () => state.displayed || state.isOpen,
    subscribe(changed: () => void) {
      listeners.add(changed);
      return () => {
        listeners.delete(changed);
      };
    },
    /** Returns the function that disconnects the page. */
    connectPage(ready: SupportChatPage) {
      page = ready;
      return () => {
        if (page === ready) page = undefined;
      };
    },

    /** Never replaced: the shell uses them around all screens. */
    actions: {
      get displayed() {
        return state.displayed;
      },
      showGapify: () => change({ displayed: true }),
      hideGapify: () => change({ displayed: false, isOpen: false }),
      open,
      close,
      toggle: () => (state.isOpen ? close() : open()),
      initialize: async (options: SupportChatOptions) => change({ options }),
      /** Dropped before the page is ready: it then gets the user of `initialize`. */
      setUser: (user: SupportUser) => page?.setUser(user),
      reset() {
        page?.reset();
        change({ isOpen: false, options: undefined, visitorNumber: state.visitorNumber + 1 });
      },
      setDimension(dimensions: SupportChatDimensions) {
        // A margin of 0 moves nothing.
        const marginBottom = dimensions.marginBottom || state.dimensions.marginBottom;
        change({ dimensions: { ...dimensions, marginBottom } });
      },
    },
  };
}

export type SupportChatStore = ReturnType<typeof createSupportChat>;
export type SupportChatActions = SupportChatStore['actions'];
