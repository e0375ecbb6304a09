import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ContextType, useState } from 'react';
import { AssistChatInput } from './AssistChatInput';

const listeners = new Set<() => void>();
const navigation = {
  addListener(_event: string, listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
} as unknown as ContextType<typeof NavigationContext>;

const openAnotherScreen = () =>
  act(() => {
    for (const listener of listeners) listener();
  });

function ChatInputWithDraft({ failedText }: { failedText?: string }) {
  const [messageDraft, setMessageDraft] = useState(failedText);
  return (
    <ThemeProvider>
      <NavigationContext value={navigation}>
        <AssistChatInput
          onSend={async () => undefined}
          messageDraft={messageDraft}
          onDraftChange={(text) => setMessageDraft(text || undefined)}
        />
      </NavigationContext>
    </ThemeProvider>
  );
}

test.each([
  ['clears a text that was never sent', undefined, ''],
  ['keeps a text that could not be sent, with its changes', 'دلم گرفته', 'دلم گرفته!'],
])('opening another screen %s', (_case, failedText, expectedText) => {
  render(<ChatInputWithDraft failedText={failedText} />);
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  fireEvent.change(field, { target: { value: `${field.value}!` } });
  openAnotherScreen();
  expect(field.value).toBe(expectedText);
});
