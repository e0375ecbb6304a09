import { captureSentryException, recordError } from '@mirvela/telemetry';
import { isMissingCode } from '@mirvela/ui/src/error-boundary/missingCode';
import { Component, type PropsWithChildren } from 'react';

type Props = PropsWithChildren<{ rows: unknown }>;
type State = { failure?: { error: unknown } };

/** Leaves out a block that can't draw what the server sent, and spares the rest of the page. Other rows try again. */
export class BlockBoundary extends Component<Props, State> {
  state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  componentDidCatch(error: unknown) {
    if (isMissingCode(error)) return;
    recordError(error);
    captureSentryException(error);
  }

  componentDidUpdate({ rows }: Props, { failure }: State) {
    // Only what had failed before these rows came.
    if (failure && this.state.failure && rows !== this.props.rows) this.setState({ failure: undefined });
  }

  render() {
    const { failure } = this.state;
    if (!failure) return this.props.children;
    // The app as a whole can fetch its code anew.
    if (isMissingCode(failure.error)) throw failure.error;
    return null;
  }
}
