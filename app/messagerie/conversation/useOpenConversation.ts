import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useDeferredValue, useEffect, useState } from 'react';

import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import { bindBrouillon, closeConversation } from './enterConversation';
import { getPatientByIppr } from './getPatientByIppr';
import { loadCurrentConversationDetail, readUnseen } from './loadConversation';
import { getOpening } from './opening';
import type { ConversationRoute } from './routeForType';
import { openConversationHeaderSelector } from './threadSelectors';

type ThreadProps = ScreenProps<ConversationRoute>;

/**
 * For every screen with a thread: gives the conversation its draft, shows it in the header, loads its patient, loads it
 * again when the app comes back, and closes it when the screen closes, unless another one was opened in its place.
 */
export function useOpenConversation(): void {
  const dispatch = useCommonDispatch();
  const navigation = useNavigation<ThreadProps['navigation']>();
  const [opening] = useState(getOpening);
  // A change of the route's parameters draws all navigators anew: the messages come first.
  const conversation = useDeferredValue(useCommonSelector(openConversationHeaderSelector));
  // The tapped row names the patient before the conversation is loaded.
  const patientIppr = useRoute<ThreadProps['route']>().params?.conversation?.patientIppr;

  useFocusEffect(
    useCallback(() => {
      if (getOpening() !== opening) return;
      dispatch(bindBrouillon());
      void dispatch(readUnseen());
    }, [dispatch, opening]),
  );

  useEffect(() => {
    if (conversation && getOpening() === opening) navigation.setParams({ conversation });
  }, [conversation, navigation, opening]);

  // His name may have been corrected in his record, from which the user comes back.
  useFocusEffect(
    useCallback(() => {
      if (patientIppr && getOpening() === opening) void dispatch(getPatientByIppr(patientIppr));
    }, [dispatch, opening, patientIppr]),
  );

  useEffect(
    () =>
      appState.addListener((state) => {
        if (state === 'active') void dispatch(loadCurrentConversationDetail());
      }),
    [dispatch],
  );

  useEffect(() => () => dispatch(closeConversation(opening)), [dispatch, opening]);
}
