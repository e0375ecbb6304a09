import type { Ref } from 'react';
import type { Command } from './commands';

export type FrameHandle = { run: (command: Command) => void };

export type FrameProps = {
  ref: Ref<FrameHandle>;
  /** The page's text. It stays the same as long as the frame. */
  page: string;
  title: string;
  onMessage: (text: string) => void;
};
