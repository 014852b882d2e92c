import { useCommonSelector } from '@/core/store/hooks';
import { ActionSheet } from './ActionSheet';
import { useIsOnTop } from './topLayer';

export function ActionSheetComponent() {
  const params = useCommonSelector((state) => state.event.actionSheetParams);
  const isOnTop = useIsOnTop();

  return params && isOnTop ? <ActionSheet params={params} /> : null;
}
