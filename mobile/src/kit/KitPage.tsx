import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

// The browser's own property, which phones don't know.
const level = { 'aria-level': 1 };

/** Sections of pieces, one under the other. */
export function KitPage({ title, children }: { title: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...level}>
        {title}
      </Text>
      {children}
    </ScrollView>
  );
}
