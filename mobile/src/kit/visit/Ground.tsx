/*
 * Nests the providers for a visit's chat and paints the chat's background behind the children. The
 * theme is outermost because the background depends on it. The background is innermost, so
 * whatever is passed as children can use each of the providers.
 */
import { ImagePreviewProvider } from '@mirvela/chat/src/files/ImagePreviewProvider';
import { MattermostProvider } from '@mirvela/chat/src/session';
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { CHAT_BACKGROUND, CHAT_BACKGROUND_DARK } from '@mirvela/ui/src/assets/images';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { ToastProvider } from '@mirvela/ui/src/toast/ToastProvider';
import type { ReactNode } from 'react';
import { ImageBackground, StyleSheet } from 'react-native';
import { Session } from '../Session';

/**
 * This is a component of its own because useTheme has to run below ThemeProvider. Ground renders
 * that provider itself and so could not read its theme.
 */
function Picture({ children }: { children: ReactNode }) {
  const { theme } = useTheme();
  // Any theme other than Theme.Dark gets the light picture. A change of theme redraws this
  // component and swaps the source.
  return (
    <ImageBackground
      source={theme === Theme.Dark ? CHAT_BACKGROUND_DARK : CHAT_BACKGROUND}
      resizeMode="stretch"
      style={styles.page}
    >
      {children}
    </ImageBackground>
  );
}

/** What a visit's chat needs around it. */
export const Ground = ({ children }: { children: ReactNode }) => (
  <ThemeProvider>
    <Session>
      <MattermostProvider>
        <BottomSheetProvider>
          <ToastProvider>
            <ImagePreviewProvider maxContainerWidth={MAX_CONTAINER_WIDTH}>
              <Picture>{children}</Picture>
            </ImagePreviewProvider>
          </ToastProvider>
        </BottomSheetProvider>
      </MattermostProvider>
    </Session>
  </ThemeProvider>
);

// The picture is wider than a phone, whose browser would lay out sheets by its width.
const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
