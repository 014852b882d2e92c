import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import type { Visit } from '@/core/visit';
import type { WorkflowType } from '@/core/workflowTypes';
import { setProfessionnelsRefresh } from '../lists/professionnelsSlice';
import { setSettingSearch } from '../search/searchActions';
import { closePicker, openPicker } from './pickerActions';

/**
 * Holds the picker's visit while its screen is in the stack: opening an invitation or a new group
 * doesn't clear the search.
 */
export function usePickerVisit(workflowType?: WorkflowType): void {
  const dispatch = useCommonDispatch();
  const navigation = useNavigation();
  const picker = useRef<Visit>(null);

  useEffect(
    () => () => {
      if (picker.current) dispatch(closePicker(picker.current));
    },
    [dispatch, workflowType],
  );

  // The visit ends when the screen begins to close: when it unmounts, the next message may have begun.
  useEffect(() => navigation.addListener('beforeRemove', () => picker.current?.end()), [navigation]);

  useFocusEffect(
    useCallback(() => {
      if (!picker.current?.isCurrent()) picker.current = dispatch(openPicker(workflowType));
      void dispatch(setSettingSearch());
      dispatch(setProfessionnelsRefresh(true));
    }, [dispatch, workflowType]),
  );
}
