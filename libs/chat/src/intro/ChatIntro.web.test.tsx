/*
 * Renders the intro under three session states and checks what is visible in each. The fetch
 * client is replaced by one whose requests stay pending, so no case depends on a download result.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { render, screen } from '@testing-library/react';
import type { ContextType } from 'react';
import { MattermostFetchApi } from '../client';
import { MattermostContext } from '../MattermostProvider';
import { ChatIntro } from './ChatIntro';

type Session = ContextType<typeof MattermostContext>;

// No session at all counts as ready, while a session whose `me` has no token holds the voice
// message back.
test.each<[string, Session, hasVoiceMessage: boolean]>([
  ['without a MattermostProvider', undefined, true],
  ['before the sign-in to the chat', { me: {} } as Session, false],
  ['after the sign-in to the chat', { me: { token: 't' } } as Session, true],
])(
  '%s, the intro is visible, and the voice message only if it can be downloaded',
  (_name, session, hasVoiceMessage) => {
    // The download never ends, because its result doesn't matter here.
    Object.assign(MattermostFetchApi, { instance: { get: () => new Promise(() => {}) } });
    render(
      <QueryClientProvider>
        <ThemeProvider>
          <MattermostContext value={session}>
            <ChatIntro rulesVoiceId="v" medicalFileTemplate="سن" onCopyPress={() => {}} />
          </MattermostContext>
        </ThemeProvider>
      </QueryClientProvider>,
    );
    expect(screen.queryByText('سن')).not.toBeNull();
    // `queryByRole` returns null when nothing matches, so the missing voice message gives false
    // instead of an exception.
    expect(Boolean(screen.queryByRole('group'))).toBe(hasVoiceMessage);
  },
);
