import { useContext, useLayoutEffect, useRef } from 'react';
import { type Text as PlainText, StyleSheet, type TextProps } from 'react-native';
import { MaxTextScale } from '../theme/MaxTextScale';
import { Text } from '../theme/Text';
import { getShrinkFactor } from '../theme/textScale';

/** Writes the text at its full size, or as small as its line asks for. What is too long even at the least size is cut. */
function fit(element: HTMLElement, fullSize: number, leastSize: number) {
  if (element.style.flexBasis) {
    element.style.fontSize = `${fullSize}px`;
    element.style.flexBasis = '';
  }
  const wanted = element.scrollWidth;
  const given = element.clientWidth;
  if (!given || wanted <= given) return;
  const size = Math.floor((fullSize * given * 10) / wanted) / 10;
  element.style.fontSize = `${Math.max(size, leastSize)}px`;
  element.style.textOverflow = size < leastSize ? 'ellipsis' : 'clip';
  // It goes on asking for the room of the full size, and grows again with its line.
  element.style.flexBasis = `${wanted}px`;
}

/** A text on one line, written smaller when the line is too short for it. */
export function FitText({ children, minimumFontScale = 0, style, ...props }: TextProps) {
  const text = useRef<PlainText>(null);
  const { fontSize = 14, fontFamily } = StyleSheet.flatten(style) ?? {};
  const fullSize = fontSize * getShrinkFactor(useContext(MaxTextScale));
  const leastSize = fullSize * minimumFontScale;

  // Measured before the first paint, then for each new width and once more when a font arrives.
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    const again = () => fit(element, fullSize, leastSize);
    again();
    let width = element.clientWidth;
    const observer = new ResizeObserver(() => {
      if (element.clientWidth === width) return;
      again();
      width = element.clientWidth;
    });
    observer.observe(element);
    document.fonts?.addEventListener('loadingdone', again);
    return () => {
      observer.disconnect();
      document.fonts?.removeEventListener('loadingdone', again);
    };
  }, [children, fullSize, leastSize, fontFamily]);

  return (
    <Text {...props} ref={text} numberOfLines={1} style={[style, styles.line]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { flexShrink: 1, minWidth: 0, textOverflow: 'clip' } as object,
});
