/*
 * Renders `Icon` inside the real `ThemeProvider` and checks what reaches the DOM: the colours of
 * the loaded drawing, the press behaviour and the result for an unknown name. The expected colours
 * come from the light theme's tokens.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { Icon, type IconProps } from './Icon';

// Makes Jest use the real module even where a mock is set up for it. The colour test waits for an
// actual svg.
jest.unmock('./loaders');

const { DEACTIVE, TEXT } = TOKENS.light;
const renderIcon = (props: IconProps) => render(<Icon {...props} />, { wrapper: ThemeProvider });

// The last case also passes a colour, to show that `disabled` wins over it. With `noFill`, the
// colour still applies to the stroke.
test.each<[string, Partial<IconProps>, { fill: string; stroke: string }]>([
  ['without a colour', {}, { fill: TEXT.DARK, stroke: TEXT.DARK }],
  ['with noFill', { noFill: true, color: '#FC4C55' }, { fill: 'transparent', stroke: '#FC4C55' }],
  ['disabled', { disabled: true, color: '#FC4C55' }, { fill: DEACTIVE.LIGHT, stroke: DEACTIVE.LIGHT }],
])('a star icon %s has the right colours', async (_, props, colors) => {
  renderIcon({ name: 'Star', size: 20, ...props });
  const star = screen.getByTestId('star');
  // The icon's space is reserved before its drawing has loaded, so that the layout doesn't shift.
  expect(star.firstElementChild).toHaveProperty('style.width', '20px');
  // The drawing appears some time after the first render, so the svg can't be read straight away.
  await waitFor(() => expect(star.querySelector('svg')).not.toBeNull());
  const svg = star.querySelector('svg');
  expect([svg?.getAttribute('fill'), svg?.getAttribute('stroke')]).toEqual([colors.fill, colors.stroke]);
});

test.each<[string, Partial<IconProps>, number]>([
  ['calls onPress', {}, 1],
  ["with disabled doesn't call onPress", { disabled: true }, 0],
])('an icon %s', (_, props, times) => {
  const onPress = jest.fn();
  renderIcon({ name: 'Star', onPress, 'aria-label': 'بستن', ...props });
  // Finding the button by this name also checks that `onPress` gives the icon its role, and that
  // the label is used instead of the test ID.
  fireEvent.click(screen.getByRole('button', { name: 'بستن' }));
  expect(onPress).toHaveBeenCalledTimes(times);
});

test('an unknown name logs a trace and shows no icon', () => {
  const trace = jest.spyOn(console, 'trace').mockImplementation();
  renderIcon({ name: 'Arrow back' });
  expect(trace).toHaveBeenCalledWith('no icon found for: Arrow back');
  // The container is still rendered, with the first letter of the name in lower case as its test
  // ID, but it stays empty.
  expect(screen.getByTestId('arrow back').childElementCount).toBe(0);
  trace.mockRestore();
});
