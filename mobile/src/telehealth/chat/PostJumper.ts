import type { ListHandle } from '@mirvela/ui/src/lists/listProps';

export type OlderPosts = {
  /** The ids of all posts that are loaded now, not only of the new ones. One array per page. */
  pages: string[][];
  hasMore: boolean;
};

type ChatState = {
  list: ListHandle | null;
  /** Whether the rendered list contains the post. A loaded post is only rendered some frames later. */
  hasPost: (id: string) => boolean;
  hasMore: boolean;
  loadOlderPosts: () => Promise<OlderPosts>;
};

/** Wait at most this many frames until the list has rendered a loaded post. */
const MAX_RENDER_FRAMES = 10;
/** After this time, scrolling counts as finished, even if the list hasn't reported that. */
const SCROLL_TIMEOUT_MS = 450;
const HIGHLIGHT_DURATION_MS = 1200;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/**
 * Scrolls to a quoted post and highlights it for a moment. Loads older pages until the post is found. A new jump
 * cancels the previous one.
 */
export class PostJumper {
  private chat?: ChatState;
  private latestJump?: object;
  private targetId?: string;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly setHighlightedPost: (id?: string) => void) {}

  update(chat: ChatState) {
    this.chat = chat;
  }

  readonly jumpTo = async (id: string) => {
    const thisJump = {};
    this.latestJump = thisJump;
    const isCancelled = () => this.latestJump !== thisJump;
    await this.loadUntilFound(id, isCancelled);
    if (isCancelled() || !this.chat?.hasPost(id)) return;
    clearTimeout(this.timer);
    this.setHighlightedPost(undefined);
    this.targetId = id;
    this.chat.list?.scrollToKey({ key: id, viewPosition: 0.5, animated: true });
    this.timer = setTimeout(this.highlightTarget, SCROLL_TIMEOUT_MS);
  };

  /** Call this when the list has stopped scrolling. */
  readonly highlightTarget = () => {
    if (!this.targetId) return;
    clearTimeout(this.timer);
    this.setHighlightedPost(this.targetId);
    this.targetId = undefined;
    this.timer = setTimeout(() => this.setHighlightedPost(undefined), HIGHLIGHT_DURATION_MS);
  };

  stop() {
    this.latestJump = undefined;
    this.targetId = undefined;
    clearTimeout(this.timer);
  }

  private async loadUntilFound(id: string, isCancelled: () => boolean) {
    let loadedPageCount = 0;
    let { hasMore = false } = this.chat ?? {};
    while (hasMore && !isCancelled() && !this.chat?.hasPost(id)) {
      const olderPosts: OlderPosts | undefined = await this.chat?.loadOlderPosts();
      // No page was added, for example because of an error. Without this check, the loop might never end.
      if (!olderPosts || olderPosts.pages.length === loadedPageCount) return;
      loadedPageCount = olderPosts.pages.length;
      hasMore = olderPosts.hasMore;
      if (!olderPosts.pages.some((ids) => ids.includes(id))) continue;
      for (let frame = 0; frame < MAX_RENDER_FRAMES && !isCancelled() && !this.chat?.hasPost(id); frame += 1)
        await nextFrame();
    }
  }
}
