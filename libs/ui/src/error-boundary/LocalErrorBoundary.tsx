import { captureSentryException, recordError } from '@mirvela/telemetry';
import { Component, type PropsWithChildren, type ReactNode } from 'react';
import { isChunkLoadError } from './chunkLoadError';
import { wouldReloadLoseData } from './recovery';

type Props = PropsWithChildren<{
  /** The data that the children display. When it changes after an error, the children are rendered again. */
  resetKey?: unknown;
  /** Rendered instead of the children after an error. Without it, nothing is rendered. */
  fallback?: (retry: () => void, needsManualReload: boolean) => ReactNode;
}>;
type State = {
  caughtError?: {
    error: unknown;
    /** A script file couldn't be loaded, but reloading the page to get it would delete the user's unsaved input. */
    needsManualReload: boolean;
  };
};

/** Wraps one part of a screen. An error in it, such as unexpected server data, doesn't affect the other parts. */
export class LocalErrorBoundary extends Component<Props, State> {
  state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { caughtError: { error, needsManualReload: isChunkLoadError(error) && wouldReloadLoseData() } };
  }

  componentDidCatch(error: unknown) {
    if (isChunkLoadError(error)) return;
    recordError(error);
    captureSentryException(error);
  }

  componentDidUpdate({ resetKey }: Props, { caughtError: previousError }: State) {
    // Retry when new data arrives after an error. Don't retry if the new data itself caused the error.
    if (previousError && this.state.caughtError && resetKey !== this.props.resetKey) this.retry();
  }

  retry = () => this.setState({ caughtError: undefined });

  render() {
    const { children, fallback } = this.props;
    const { caughtError } = this.state;
    if (!caughtError) return children;
    // If a script file couldn't be loaded, throw the error again: `ErrorBoundary` then reloads the page to get the
    // file.
    if (isChunkLoadError(caughtError.error) && !caughtError.needsManualReload) throw caughtError.error;
    return fallback?.(this.retry, caughtError.needsManualReload) ?? null;
  }
}
