import { Component, type ReactNode } from 'react';

import { logError } from '@/platform/log';
import { restartApp } from '@/platform/restart';
import { splash } from '@/platform/splash';
import { FailureScreen } from './FailureScreen';

interface Props {
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
}

/** Shows a page with a way to start again, where an error while drawing would leave the screen blank. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError(): State {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    logError('The app failed while drawing', error);
    void splash.hide();
  }

  override render() {
    return this.state.hasFailed ? <FailureScreen onRestart={restartApp} /> : this.props.children;
  }
}
