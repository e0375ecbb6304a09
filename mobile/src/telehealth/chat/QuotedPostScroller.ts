import type { ListHandle } from '@mirvela/ui/src/lists/listProps';

export type LoadedPosts = {
  /** The ids of all loaded posts, with one array for each page. */
  postIdsByPage: string[][];
  hasOlderPosts: boolean;
};

type ChatState = {
  list: ListHandle | null;
  /** Whether the rendered list contains the post. A loaded post is only rendered some frames later. */
  hasPost: (id: string) => boolean;
  hasOlderPosts: boolean;
  loadOlderPosts: () => Promise<LoadedPosts>;
};

/** Wait at most this many frames until the list has rendered a loaded post. */
const MAX_FRAMES_TO_WAIT = 10;
/** After this time, the post is highlighted even if the list hasn't reported the end of the scrolling. */
const SCROLL_TIMEOUT_MS = 450;
const HIGHLIGHT_DURATION_MS = 1200;

const waitForNextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/**
 * Scrolls to a quoted post and highlights it for a moment. Loads older pages until the post is found. A new jump
 * cancels the previous one.
 */
export class QuotedPostScroller {
  private chat?: ChatState;
  /** Each jump creates a new object. An older jump compares its own object with this one and then stops. */
  private latestJump?: object;
  private targetPostId?: string;
  private highlightTimer?: ReturnType<typeof setTimeout>;

  constructor(private readonly setHighlightedPostId: (id?: string) => void) {}

  update(chat: ChatState) {
    this.chat = chat;
  }

  readonly jumpTo = async (id: string) => {
    const jump = {};
    this.latestJump = jump;
    const isCancelled = () => this.latestJump !== jump;
    await this.loadUntilFound(id, isCancelled);
    if (isCancelled() || !this.chat?.hasPost(id)) return;
    clearTimeout(this.highlightTimer);
    this.setHighlightedPostId(undefined);
    this.targetPostId = id;
    this.chat.list?.scrollToKey({ key: id, viewPosition: 0.5, animated: true });
    this.highlightTimer = setTimeout(this.highlightTarget, SCROLL_TIMEOUT_MS);
  };

  /** Call this when the list has stopped scrolling. */
  readonly highlightTarget = () => {
    if (!this.targetPostId) return;
    clearTimeout(this.highlightTimer);
    this.setHighlightedPostId(this.targetPostId);
    this.targetPostId = undefined;
    this.highlightTimer = setTimeout(() => this.setHighlightedPostId(undefined), HIGHLIGHT_DURATION_MS);
  };

  stop() {
    this.latestJump = undefined;
    this.targetPostId = undefined;
    clearTimeout(this.highlightTimer);
  }

  private async loadUntilFound(id: string, isCancelled: () => boolean) {
    let previousPageCount = 0;
    let { hasOlderPosts = false } = this.chat ?? {};
    while (hasOlderPosts && !isCancelled() && !this.chat?.hasPost(id)) {
      const loadedPosts: LoadedPosts | undefined = await this.chat?.loadOlderPosts();
      // No page was added, for example because of an error. Without this check, the loop might never end.
      if (!loadedPosts || loadedPosts.postIdsByPage.length === previousPageCount) return;
      previousPageCount = loadedPosts.postIdsByPage.length;
      hasOlderPosts = loadedPosts.hasOlderPosts;
      if (!loadedPosts.postIdsByPage.some((ids) => ids.includes(id))) continue;
      for (let frame = 0; frame < MAX_FRAMES_TO_WAIT && !isCancelled() && !this.chat?.hasPost(id); frame += 1)
        await waitForNextFrame();
    }
  }
}
