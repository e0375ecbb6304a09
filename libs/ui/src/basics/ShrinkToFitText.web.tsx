import { useContext, useLayoutEffect, useRef } from 'react';
import { type Text as NativeText, StyleSheet, type TextProps } from 'react-native';
import { MaxTextScaleContext } from '../theme/MaxTextScaleContext';
import { Text } from '../theme/Text';
import { getFontSizeFactor } from '../theme/textScale';

/** Shrinks the font until the text fits. If it is too long even at `minFontSize`, the end is cut off. */
function fitFontSize(element: HTMLElement, maxFontSize: number, minFontSize: number) {
  if (element.style.flexBasis) {
    element.style.fontSize = `${maxFontSize}px`;
    element.style.flexBasis = '';
  }
  const textWidth = element.scrollWidth;
  const availableWidth = element.clientWidth;
  if (!availableWidth || textWidth <= availableWidth) return;
  const fontSize = Math.floor((maxFontSize * availableWidth * 10) / textWidth) / 10;
  element.style.fontSize = `${Math.max(fontSize, minFontSize)}px`;
  element.style.textOverflow = fontSize < minFontSize ? 'ellipsis' : 'clip';
  // Keep requesting the full width. Otherwise the text would stay small when more space is available.
  element.style.flexBasis = `${textWidth}px`;
}

/** A text on a single line. Its font size shrinks when the line is too narrow. */
export function ShrinkToFitText({ children, minimumFontScale = 0, style, ...props }: TextProps) {
  const textRef = useRef<NativeText>(null);
  const { fontSize = 14, fontFamily } = StyleSheet.flatten(style) ?? {};
  const maxFontSize = fontSize * getFontSizeFactor(useContext(MaxTextScaleContext));
  const minFontSize = maxFontSize * minimumFontScale;

  // Fit before the first paint, so that the text doesn't jump. Fit again when the width changes or a font has loaded.
  useLayoutEffect(() => {
    const element = textRef.current as unknown as HTMLElement;
    const updateFontSize = () => fitFontSize(element, maxFontSize, minFontSize);
    updateFontSize();
    let lastWidth = element.clientWidth;
    const observer = new ResizeObserver(() => {
      if (element.clientWidth === lastWidth) return;
      updateFontSize();
      lastWidth = element.clientWidth;
    });
    observer.observe(element);
    document.fonts?.addEventListener('loadingdone', updateFontSize);
    return () => {
      observer.disconnect();
      document.fonts?.removeEventListener('loadingdone', updateFontSize);
    };
  }, [children, maxFontSize, minFontSize, fontFamily]);

  return (
    <Text {...props} ref={textRef} numberOfLines={1} style={[style, styles.line]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { flexShrink: 1, minWidth: 0, textOverflow: 'clip' } as object,
});
