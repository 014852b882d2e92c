import { Component, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';

import { logError } from '@/platform/log';
import { TEXT_GREY } from '../styles/shared';

interface Props {
  /** Drawn when the children fail, by default a line of text. It must not read the data on which they failed. */
  fallback?: ReactNode;
  /** The record that the children draw. They are tried again when it changes, as in a recycled row. */
  record?: unknown;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  record: unknown;
}

/** Confines a drawing error to one row, message or screen: the rest stays. */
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
    const { fallback = <Unreadable />, children } = this.props;
    return this.state.hasFailed ? fallback : children;
  }
}

function Unreadable() {
  return <Text style={styles.unreadable}>Cet élément ne peut pas être affiché.</Text>;
}

const styles = StyleSheet.create({ unreadable: { padding: 16, fontStyle: 'italic', color: TEXT_GREY } });
