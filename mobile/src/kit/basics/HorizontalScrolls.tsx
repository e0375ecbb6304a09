/*
 * Shows a horizontal strip of chips that is controlled through a ref and reports its scroll
 * position. The position travels through shared values to the animated text, so scrolling does not
 * render this component. The buttons scroll to a child or an offset, or add chips while the strip
 * is mounted.
 */
import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { Button } from '@mirvela/ui/src/basics/Button';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDerivedValue, useSharedValue } from 'react-native-reanimated';
import { Row, Section } from './Section';

export function HorizontalScrolls() {
  const { tokens } = useTheme();
  // Null until the strip has mounted, hence the optional calls. `scrollToChild` gets 9 for the
  // tenth chip, because children are counted from 0 and the labels from 1.
  const strip = useRef<HorizontalScrollHandle>(null);
  const offset = useSharedValue(0);
  // Rounded, so that an offset of 119.6 reads "120". The conversion to a string is needed because
  // `AnimatedText` takes its text as a shared value.
  const offsetText = useDerivedValue(() => String(Math.round(offset.get())));
  const [count, setCount] = useState(20);
  // The numbers double as keys. Going from 20 to 25 appends 21 to 25 and leaves the existing chips
  // mounted.
  const chips = Array.from({ length: count }, (_, index) => index + 1);
  return (
    <Section title="Strip">
      <HorizontalScroll
        ref={strip}
        testID="strip"
        scrollOffset={offset}
        style={styles.strip}
        contentContainerStyle={styles.content}
      >
        {chips.map((chip) => (
          <Press key={chip} role="button" style={[styles.chip, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
            <Text>برچسب {chip}</Text>
          </Press>
        ))}
      </HorizontalScroll>
      <Row>
        <AnimatedText testID="offset" text={offsetText} style={styles.offset} />
        <Button label="به دهم" onPress={() => strip.current?.scrollToChild(9)} />
        <Button label="به اول" onPress={() => strip.current?.scrollTo(0)} />
        <Button type="outlined" label="پنج تای دیگر" onPress={() => setCount(count + 5)} />
      </Row>
    </Section>
  );
}

/**
 * The negative margin widens the strip by the page padding on both sides, and the content gets the
 * same padding back. The first chip thus starts in line with the page, while scrolled chips can
 * reach its edge. Change both together.
 */
const styles = StyleSheet.create({
  strip: { marginHorizontal: -PAGE.PADDING.HORIZONTAL },
  content: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 8 },
  chip: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16 },
  offset: { minWidth: 40, textAlign: 'center' },
});
