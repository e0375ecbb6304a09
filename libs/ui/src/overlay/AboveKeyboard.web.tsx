import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { scrollToFocusedField } from './scrollToFocusedField';

/** Fills the part of the window above the on-screen keyboard. */
export function AboveKeyboard({ style, children }: ViewProps) {
  const container = useRef<View>(null);

  useLayoutEffect(() => {
    const element = container.current as unknown as HTMLElement;
    const { style: elementStyle } = element;
    const viewport = window.visualViewport;
    if (!viewport) return;
    // Pinch-zooming also shrinks the visual viewport. Without this check, it would look like an open keyboard.
    const isPinchZoomed = () => viewport.scale > 1.01;
    const updatePosition = () => {
      const isZoomed = isPinchZoomed();
      elementStyle.top = isZoomed ? '' : `${viewport.offsetTop}px`;
      elementStyle.height = isZoomed ? '' : `${viewport.height}px`;
    };
    let { height: previousHeight } = viewport;
    const handleResize = () => {
      updatePosition();
      if (isPinchZoomed()) return;
      if (viewport.height < previousHeight) scrollToFocusedField(element);
      previousHeight = viewport.height;
    };
    updatePosition();
    viewport.addEventListener('resize', handleResize);
    viewport.addEventListener('scroll', updatePosition);
    return () => {
      viewport.removeEventListener('resize', handleResize);
      viewport.removeEventListener('scroll', updatePosition);
    };
  }, []);

  return (
    <View ref={container} style={[styles.container, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { position: 'absolute', top: 0, left: 0, right: 0, height: '100%', pointerEvents: 'box-none' },
});
