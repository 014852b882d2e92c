import type { ReactNode } from 'react';

import { OfflineComponent } from '../frame/OfflineComponent';
import { ListState } from '../list/ListState';
import { RetryNotice } from './RetryNotice';
import type { Load } from './useLoad';

interface LoadedProps<Value> {
  load: Load<Value>;
  /** Shown in place of the content when the first load fails. */
  failed?: string;
  children: (value: Value) => ReactNode;
}

/**
 * Draws loaded content that isn't a list. Once it has come it stays, even offline: it may hold a
 * form that somebody fills in.
 */
export function Loaded<Value>({
  load,
  failed = 'Les données n’ont pas pu être chargées.',
  children,
}: LoadedProps<Value>) {
  const { value, status, isOffline, reload } = load;
  if (value === undefined) {
    return isOffline ? <OfflineComponent /> : <ListState status={status} texts={{ failed }} onRetry={reload} />;
  }
  return (
    <>
      {status === 'failed' && <RetryNotice onRetry={reload} />}
      {children(value)}
    </>
  );
}
