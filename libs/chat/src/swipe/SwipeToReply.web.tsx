import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { listenForSwipe } from './listenForSwipe';
import { styles as mark, SwipeReplyIcon } from './SwipeReplyIcon';
import { REPLY_DISTANCE, type SwipeProps } from './swipeProps';

/**
 * Lets mouse and trackpad draw a bubble to the right to answer it. Fingers have the bubble's menu. It moves the elements
 * themselves, without a re-render.
 */
export function SwipeToReply({ children, onReply, enabled = true, recycleKey }: SwipeProps) {
  const place = useRef<View>(null);
  const icon = useRef<View>(null);
  const bubble = useRef<View>(null);
  const still = useReducedMotion();

  const reply = useEffectEvent(onReply);
  const show = useEffectEvent((distance: number, glides: boolean) => {
    const [behind, moved] = [icon, bubble].map(({ current }) => (current as HTMLElement | null)?.style);
    if (!behind || !moved) return;
    const share = Math.min(1, distance / REPLY_DISTANCE);
    const isGliding = glides && !still;
    moved.transition = isGliding ? 'transform 160ms ease-out' : 'none';
    moved.transform = distance ? `translateX(${distance}px)` : 'none';
    behind.transition = isGliding ? 'all 160ms ease-out' : 'opacity 60ms linear, transform 60ms linear';
    behind.opacity = String(share);
    behind.transform = `scale(${share === 1 ? 1.18 : 0.6 + 0.4 * share})`;
  });
  useEffect(() => {
    if (!enabled) return;
    const onMove = (distance: number, glides: boolean) => show(distance, glides);
    return listenForSwipe(place.current as unknown as HTMLElement, { onMove, onReply: () => reply() });
  }, [enabled, recycleKey]);

  return (
    <View ref={place}>
      <View ref={icon} style={[mark.place, styles.unseen]}>
        <SwipeReplyIcon />
      </View>
      <View ref={bubble}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } });
