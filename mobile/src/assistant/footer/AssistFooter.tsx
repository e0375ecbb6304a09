import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { FooterType } from '../chatItems';
import {
  ConversationFooter,
  type ConversationFooterProps,
  FOOTER_CLOSE_DURATION_MS,
  FOOTER_OPEN_DURATION_MS,
} from './ConversationFooter';

export type AssistFooterHandle = {
  /** Opens the footer with the content for the current `type`. Resolves when the animation has ended. */
  expand: () => Promise<void>;
  collapse: () => Promise<void>;
};

type Props = Omit<ConversationFooterProps, 'isOpen' | 'type'> & {
  ref?: Ref<AssistFooterHandle>;
  /** Shown when `expand` is called the next time. With null, the footer is empty. */
  type?: FooterType | null;
};

const wait = (durationMs: number) => new Promise<void>((resolve) => setTimeout(resolve, durationMs));

/**
 * The footer of the assistant's chat, opened and closed through its handle. Other programs use it. During an animation,
 * further calls do nothing.
 */
export function AssistFooter({
  ref,
  type = FooterType.Chatting,
  durationCollapse: closeDurationMs = FOOTER_CLOSE_DURATION_MS,
  durationExpand: openDurationMs = FOOTER_OPEN_DURATION_MS,
  ...props
}: Props) {
  const [visibleFooter, setVisibleFooter] = useState({ isOpen: false, type });
  const isAnimatingRef = useRef(false);
  const animateTo = async (isOpen: boolean, newType: typeof type) => {
    const hasNewType = newType !== visibleFooter.type;
    if (isAnimatingRef.current || (isOpen === visibleFooter.isOpen && !hasNewType)) return;
    isAnimatingRef.current = true;
    setVisibleFooter({ isOpen, type: newType });
    // An open footer closes before it shows another type.
    const isClosing = visibleFooter.isOpen;
    await wait((isClosing ? closeDurationMs : 0) + (isOpen ? openDurationMs : 0));
    isAnimatingRef.current = false;
  };
  useImperativeHandle(ref, () => ({
    expand: () => animateTo(true, type),
    collapse: () => animateTo(false, visibleFooter.type),
  }));
  return (
    <ConversationFooter
      {...props}
      isOpen={visibleFooter.isOpen}
      type={visibleFooter.type ?? undefined}
      durationCollapse={closeDurationMs}
      durationExpand={openDurationMs}
    />
  );
}
