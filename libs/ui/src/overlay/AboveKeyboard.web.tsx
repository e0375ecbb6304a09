import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { scrollToFocusedField } from './scrollToFocusedField';

/** Fills the room that the on-screen keyboard leaves. */
export function AboveKeyboard({ style, children }: ViewProps) {
  const room = useRef<View>(null);

  useLayoutEffect(() => {
    const element = room.current as unknown as HTMLElement;
    const { style: place } = element;
    const viewport = window.visualViewport;
    if (!viewport) return;
    // Zooming in makes the viewport smaller too, and is no keyboard.
    const isZoomed = () => viewport.scale > 1.01;
    const updatePosition = () => {
      const zoomed = isZoomed();
      place.top = zoomed ? '' : `${viewport.offsetTop}px`;
      place.height = zoomed ? '' : `${viewport.height}px`;
    };
    let { height } = viewport;
    const resize = () => {
      updatePosition();
      if (isZoomed()) return;
      if (viewport.height < height) scrollToFocusedField(element);
      height = viewport.height;
    };
    updatePosition();
    viewport.addEventListener('resize', resize);
    viewport.addEventListener('scroll', updatePosition);
    return () => {
      viewport.removeEventListener('resize', resize);
      viewport.removeEventListener('scroll', updatePosition);
    };
  }, []);

  return (
    <View ref={room} style={[styles.room, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { position: 'absolute', top: 0, left: 0, right: 0, height: '100%', pointerEvents: 'box-none' },
});
