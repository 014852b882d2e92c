import { ActivityIndicator } from 'react-native';

import { COLORS } from '@/core/config/colors';
import type { ListStatus } from '../list/ListState';
import { RetryNotice } from './RetryNotice';

interface NextPageProps {
  status: ListStatus | 'ended';
  onRetry: () => void;
}

/** Below the last row: more rows are coming, or couldn't be loaded. */
export function NextPage({ status, onRetry }: NextPageProps) {
  if (status === 'loading') {
    return <ActivityIndicator accessibilityLabel="Chargement…" size="large" color={COLORS.PRIMARY_COLOR} />;
  }
  return status === 'failed' ? <RetryNotice text="La suite n’a pas pu être chargée." onRetry={onRetry} /> : null;
}
