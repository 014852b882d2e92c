import { Component, type ReactNode } from 'react';

import { logError } from '@/platform/log';

interface Props {
  /** Drawn in place of children that fail. It must not fail on the same data. */
  fallback: ReactNode;
  /** What the children draw: they are tried again when it changes, as in a recycled row. */
  record?: unknown;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  record: unknown;
}

/** Keeps a row or a message that can't be drawn from taking its screen along. */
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
