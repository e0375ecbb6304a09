import type { ListHandle } from '@mirvela/ui/src/lists/listProps';

/** What an older page has brought. */
export type OlderPosts = {
  /** The ids of all loaded posts, by page. */
  pages: string[][];
  hasMore: boolean;
};

type Chat = {
  list: ListHandle | null;
  /** Whether the list has the post by now. */
  hasPost: (id: string) => boolean;
  hasMore: boolean;
  loadOlder: () => Promise<OlderPosts>;
};

/** At most this many frames pass until a loaded post stands in the list. */
const FRAMES = 10;
/** The list is there after so long, on whatever way. */
const GLIDE = 450;
const MARKED = 1200;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Goes to a post that is quoted, however old it is, and marks it for a moment. Of two jumps the newer one counts. */
export class PostJumper {
  private chat?: Chat;
  private latest?: object;
  private aim?: string;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly mark: (id?: string) => void) {}

  update(chat: Chat) {
    this.chat = chat;
  }

  readonly jumpTo = async (id: string) => {
    const own = {};
    this.latest = own;
    const isOver = () => this.latest !== own;
    await this.find(id, isOver);
    if (isOver() || !this.chat?.hasPost(id)) return;
    clearTimeout(this.timer);
    this.mark(undefined);
    this.aim = id;
    this.chat.list?.scrollToKey({ key: id, viewPosition: 0.5, animated: true });
    this.timer = setTimeout(this.highlightTarget, GLIDE);
  };

  /** The list has come to rest. */
  readonly highlightTarget = () => {
    if (!this.aim) return;
    clearTimeout(this.timer);
    this.mark(this.aim);
    this.aim = undefined;
    this.timer = setTimeout(() => this.mark(undefined), MARKED);
  };

  stop() {
    this.latest = undefined;
    this.aim = undefined;
    clearTimeout(this.timer);
  }

  private async find(id: string, isOver: () => boolean) {
    let count = 0;
    let { hasMore = false } = this.chat ?? {};
    while (hasMore && !isOver() && !this.chat?.hasPost(id)) {
      const older: OlderPosts | undefined = await this.chat?.loadOlder();
      // Nothing has come: asking on would have no end.
      if (!older || older.pages.length === count) return;
      count = older.pages.length;
      hasMore = older.hasMore;
      if (!older.pages.some((ids) => ids.includes(id))) continue;
      for (let frame = 0; frame < FRAMES && !isOver() && !this.chat?.hasPost(id); frame += 1)
        await nextFrame();
    }
  }
}
