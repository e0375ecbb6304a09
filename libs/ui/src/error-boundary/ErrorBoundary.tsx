import { GlobalEvent, GlobalEvents, isWeb } from '@mirvela/core';
import { captureSentryException, recordError } from '@mirvela/telemetry';
import { Component, type ErrorInfo, type PropsWithChildren } from 'react';
import { FallbackErrorBoundary } from './FallbackErrorBoundary';
import { recoverByReload, restartApp } from './recovery';

type State = { failed: boolean; error?: unknown; componentStack?: string; recovering?: boolean };

const SOUND: State = { failed: false, error: undefined, componentStack: undefined, recovering: false };

/** Stands around the whole app. When a part fails to draw, it shows what happened and offers a new start. */
export class ErrorBoundary extends Component<PropsWithChildren, State> {
  state = SOUND;

  static getDerivedStateFromError(error: unknown): State {
    return { failed: true, error };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    recordError(error);
    captureSentryException(error);
    this.setState({ componentStack: componentStack ?? '', recovering: recoverByReload(error) });
  }

  reset = () => {
    GlobalEvent.emit(GlobalEvents.Restart);
    restartApp();
    // A page that is about to go must not draw what has just failed.
    if (!isWeb) this.setState(SOUND);
  };

  render() {
    const { failed, error, componentStack = '', recovering } = this.state;
    if (!failed) return this.props.children;
    if (recovering) return null;
    return <FallbackErrorBoundary error={error} componentStack={componentStack} resetError={this.reset} />;
  }
}
