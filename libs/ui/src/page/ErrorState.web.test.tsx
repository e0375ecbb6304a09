import { captureSentryEvent } from '@mirvela/telemetry';
import { render } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { ErrorState } from './ErrorState';

jest.mock('@mirvela/telemetry', () => ({
  ...jest.requireActual('@mirvela/telemetry'),
  captureSentryEvent: jest.fn(),
}));

test.each([
  ['an error is sent to crash reporting', false, 1],
  ['content that no longer exists is not reported as an error', true, 0],
])('%s', (_title, isNotFound, reportCount) => {
  jest.mocked(captureSentryEvent).mockClear();
  render(
    <ThemeProvider>
      <ErrorState msg="پیدا نشد" isNotFound={isNotFound} />
    </ThemeProvider>,
  );
  expect(captureSentryEvent).toHaveBeenCalledTimes(reportCount);
});
