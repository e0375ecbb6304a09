/*
 * Drives the footer through its handle under fake timers and checks what is on screen after each
 * step. The steps share one rendered view, so their order matters. The options open and take a
 * press, the type changes to `ended` without a visible effect, and the next `expand` swaps the
 * content before `collapse` removes it.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { AssistFooter, type AssistFooterHandle } from './AssistFooter';

test('the footer shows a new type only after `expand`, and an option can be pressed while it is open', async () => {
  jest.useFakeTimers();
  const ref = createRef<AssistFooterHandle>();
  const onSelect = jest.fn();
  const noop = () => undefined;
  const createFooter = (type: 'selection' | 'ended') => (
    <ThemeProvider>
      <AssistFooter
        ref={ref}
        type={type}
        options={[{ label: 'بله', value: 1 }]}
        onSelect={onSelect}
        onRestart={noop}
        onContinue={noop}
        onRating={async () => undefined}
        onSend={async () => undefined}
      />
    </ThemeProvider>
  );
  // The promise resolves through timers, so it is awaited only after they have advanced: 3 × 300 =
  // 900 ms covers closing and opening, 180 + 240 = 420 ms. Without a name, only time passes.
  const runAnimation = async (name?: keyof AssistFooterHandle) => {
    let animation: Promise<void> | undefined;
    act(() => {
      animation = name && ref.current?.[name]();
    });
    // The footer closes before it opens with other content, and React renders it in between.
    for (let step = 0; step < 3; step += 1) await act(() => jest.advanceTimersByTimeAsync(300));
    await animation;
  };
  const view = render(createFooter('selection'));
  expect(screen.queryByText('بله')).toBeNull();
  await runAnimation('expand');
  fireEvent.press(screen.getByText('بله'));
  expect(onSelect).toHaveBeenCalledWith(1);

  view.rerender(createFooter('ended'));
  await runAnimation();
  expect(screen.getByText('بله')).toBeTruthy();
  await runAnimation('expand');
  expect(screen.getByText('پایان گفتگو')).toBeTruthy();
  await runAnimation('collapse');
  expect(screen.queryByText('پایان گفتگو')).toBeNull();
});
