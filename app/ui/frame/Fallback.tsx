import { Component, type ReactNode } from 'react';

import { logError } from '@/platform/log';

interface Props {
  /** Drawn when the children fail. It must not read the data on which they failed. */
  fallback: ReactNode;
  /** The record that the children draw. They are tried again when it changes, as in a recycled row. */
  record?: unknown;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  record: unknown;
}

/** Confines a drawing error to one row or message: the rest of the screen stays. */
export class Fallback extends Component<Props, State> {
  override state: State = { hasFailed: false, record: this.props.record };

  static getDerivedStateFromProps({ record }: Props, state: State): State | null {
    return Object.is(record, state.record) ? null : { hasFailed: false, record };
  }

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    logError('A record could not be drawn', error);
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
