import type { Ref } from 'react';
import type { Command } from './commands';

export type FrameHandle = { run: (command: Command) => void };

export type ChatPageFrameProps = {
  ref: Ref<FrameHandle>;
  /** The HTML of the page. It must not change while the frame is mounted, because that would reload the page. */
  html: string;
  title: string;
  onMessage: (text: string) => void;
};
