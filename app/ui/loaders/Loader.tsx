import { useCommonSelector } from '@/core/store/hooks';
import { DumbLoader, type LoaderSize } from './DumbLoader';

/** A spinner that shows while the app is busy. */
export function Loader({ size }: { size?: LoaderSize }) {
  const isFetching = useCommonSelector((state) => state.globalStatus.isFetching);
  return <DumbLoader isLoading={isFetching} size={size} />;
}
