/*
 * Gives the shared `Accordion` the look of the product page: a bold title with a chevron that
 * turns when its section opens. Several sections can be open at once, and the accordion itself
 * tells the header whether it is open.
 */
import { useReducedMotion } from '@mirvela/core';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

/**
 * The content is a function, so making the list of sections doesn't yet create what is inside
 * them.
 */
export type AccordionSection = { title: string; renderContent: () => ReactNode };

type Props = { sections: AccordionSection[]; containerStyle?: StyleProp<ViewStyle> };

export function PDPAccordion({ sections, containerStyle }: Props) {
  const styles = getStyles(useTheme().tokens);
  // Sections draw only a line above themselves, so the last header adds the closing line. With
  // three sections, that is index 2.
  return (
    <Accordion
      expandMultiple
      sections={sections}
      containerStyle={containerStyle}
      sectionContainerStyle={styles.section}
      renderHeader={({ title }, index, isOpen) => (
        <View style={[styles.header, index === sections.length - 1 && styles.lastHeader]}>
          <Text style={styles.title}>{title}</Text>
          <Chevron isOpen={isOpen} />
        </View>
      )}
      renderContent={({ renderContent }) => renderContent()}
    />
  );
}

/**
 * Turning from 270° to 90° passes 180°, so the chevron points right halfway through. With reduced
 * motion, the duration of 0 makes it jump to the new angle.
 */
function Chevron({ isOpen }: { isOpen: boolean }) {
  const transitionDuration = useReducedMotion() ? 0 : 200;
  // The icon points to the left. Rotated clockwise, it points up at 90° and down at 270°.
  const transform = [{ rotate: isOpen ? '90deg' : '270deg' }];
  return (
    <Animated.View style={{ transform, transitionProperty: 'transform', transitionDuration }}>
      <Icon name="ChevronLeft" size={24} />
    </Animated.View>
  );
}

/**
 * `flex: 1` gives the title the width that the chevron leaves, so a long title wraps instead of
 * pushing the chevron out.
 */
const getStyles = themed(({ BORDER }) =>
  StyleSheet.create({
    section: { borderTopWidth: 1, borderTopColor: BORDER.LIGHTER },
    header: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingVertical: 16,
    },
    lastHeader: { borderBottomWidth: 1, borderBottomColor: BORDER.LIGHTER },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
  }),
);
