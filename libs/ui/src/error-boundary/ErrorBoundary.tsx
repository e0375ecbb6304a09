import { GlobalEvent, GlobalEvents, isWeb } from '@mirvela/core';
import { captureSentryException, recordError } from '@mirvela/telemetry';
import { Component, type ErrorInfo, type PropsWithChildren } from 'react';
import { FallbackErrorBoundary as CrashPage } from './FallbackErrorBoundary';
import { openHomePage, recoverFromMissingCode } from './recovery';

type State = { hasError: boolean; error?: unknown; componentStack?: string; isReloading?: boolean };

const NO_ERROR: State = { hasError: false, error: undefined, componentStack: undefined, isReloading: false };

/** Wraps the whole app. If rendering throws, it shows the error and a button that restarts the app. */
export class ErrorBoundary extends Component<PropsWithChildren, State> {
  state = NO_ERROR;

  static getDerivedStateFromError(error: unknown): State {
    return { hasError: true, error };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    recordError(error);
    captureSentryException(error);
    this.setState({ componentStack: componentStack ?? '', isReloading: recoverFromMissingCode(error) });
  }

  reset = () => {
    GlobalEvent.emit(GlobalEvents.Restart);
    openHomePage();
    // In browsers `openHomePage` loads a new page. Until then, don't render the children again: they would throw again.
    if (!isWeb) this.setState(NO_ERROR);
  };

  render() {
    const { hasError, error, componentStack = '', isReloading } = this.state;
    if (!hasError) return this.props.children;
    if (isReloading) return null;
    return <CrashPage error={error} componentStack={componentStack} resetError={this.reset} />;
  }
}
