import { captureSentryException, recordError } from '@mirvela/telemetry';
import { Component, type PropsWithChildren, type ReactNode } from 'react';
import { isChunkLoadError } from './chunkLoadError';
import { isReloadUnsafe } from './recovery';

type Props = PropsWithChildren<{
  /** What the part is drawn from. Anything else is another try. */
  resetKey?: unknown;
  /** Stands in the place of a part that failed. Without it the part is left out. */
  fallback?: (retry: () => void, isHeld: boolean) => ReactNode;
}>;
type State = {
  failure?: {
    error: unknown;
    /** Its code is missing, and the fresh page that would have it takes from her what she is writing. */
    isHeld: boolean;
  };
};

/** Keeps the fault of one part to its own place: a part that can't draw what a server sent spares all others. */
export class LocalErrorBoundary extends Component<Props, State> {
  state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error, isHeld: isChunkLoadError(error) && isReloadUnsafe() } };
  }

  componentDidCatch(error: unknown) {
    if (isChunkLoadError(error)) return;
    recordError(error);
    captureSentryException(error);
  }

  componentDidUpdate({ resetKey }: Props, { failure }: State) {
    // Only what had failed before these data came.
    if (failure && this.state.failure && resetKey !== this.props.resetKey) this.retry();
  }

  retry = () => this.setState({ failure: undefined });

  render() {
    const { children, fallback } = this.props;
    const { failure } = this.state;
    if (!failure) return children;
    // The app as a whole can fetch its code anew.
    if (isChunkLoadError(failure.error) && !failure.isHeld) throw failure.error;
    return fallback?.(this.retry, failure.isHeld) ?? null;
  }
}
