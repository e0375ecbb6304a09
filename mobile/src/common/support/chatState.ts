export type SupportUser = {
  accountId: number;
  phoneNumber?: string;
  email?: string;
  name?: string;
  avatarUrl?: string;
};
export type Options = { token: string; user?: SupportUser };

export type Dimensions = {
  /** How far the button stands above the lower edge. */
  marginBottom?: number;
  containerWidth?: number;
  bodyWidth?: number;
};

export type ChatState = {
  /** The button shows. */
  displayed: boolean;
  isOpen: boolean;
  options?: Options;
  dimensions: Dimensions;
  /** Counts those who have used the chat since the start: each gets a page of her own. */
  visitor: number;
};

/** What a page of the service can do once it is ready. */
export type ReadyPage = { setUser: (user: SupportUser) => void; reset: () => void };

/** What the screens ask of the support chat, and what its button and page are drawn from. */
export function createChat() {
  let state: ChatState = { displayed: false, isOpen: false, dimensions: {}, visitor: 0 };
  let page: ReadyPage | undefined;
  const listeners = new Set<() => void>();
  const change = (part: Partial<ChatState>) => {
    state = { ...state, ...part };
    for (const changed of listeners) changed();
  };

  const open = () => {
    if (!page && !state.options?.token) console.warn('Gapify: No token found in initialize options!');
    change({ isOpen: true });
  };
  const close = () => change({ isOpen: false });

  return {
    read: () => state,
    isNeeded: () => state.displayed || state.isOpen,
    subscribe(changed: () => void) {
      listeners.add(changed);
      return () => {
        listeners.delete(changed);
      };
    },
    /** Returns the function that disconnects the page. */
    connect(ready: ReadyPage) {
      page = ready;
      return () => {
        if (page === ready) page = undefined;
      };
    },

    /** Never replaced: the shell uses them around all screens. */
    operations: {
      get displayed() {
        return state.displayed;
      },
      showGapify: () => change({ displayed: true }),
      hideGapify: () => change({ displayed: false, isOpen: false }),
      open,
      close,
      toggle: () => (state.isOpen ? close() : open()),
      initialize: async (options: Options) => change({ options }),
      /** Dropped before the page is ready: it then gets the user of `initialize`. */
      setUser: (user: SupportUser) => page?.setUser(user),
      reset() {
        page?.reset();
        change({ isOpen: false, options: undefined, visitor: state.visitor + 1 });
      },
      setDimension(dimensions: Dimensions) {
        // A margin of 0 moves nothing.
        const marginBottom = dimensions.marginBottom || state.dimensions.marginBottom;
        change({ dimensions: { ...dimensions, marginBottom } });
      },
    },
  };
}

export type Chat = ReturnType<typeof createChat>;
export type Operations = Chat['operations'];
