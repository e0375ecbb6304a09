import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

// Without a level, screen readers in browsers ignore the heading. React Native ignores this property.
const headingLevelProps = { 'aria-level': 1 };

/** The layout of the demo pages for components: a title above scrollable content. */
export function DemoPage({ title, children }: { title: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...headingLevelProps}>
        {title}
      </Text>
      {children}
    </ScrollView>
  );
}
