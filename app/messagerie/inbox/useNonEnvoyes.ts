import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { appState } from '@/platform/appState';
import { nextNonEnvoyeSelector, offerNonEnvoye, offerPostponed } from '../envoi/offerNonEnvoye';

/**
 * Asks what to do with unsent messages: when one appears, when the inbox is shown again and when the app comes back. Those
 * that were put off wait until it comes back with the inbox.
 */
export function useNonEnvoyes(): void {
  const dispatch = useCommonDispatch();
  const navigation = use(NavigationContext);
  useEffect(() => navigation?.addListener('focus', () => dispatch(offerNonEnvoye())), [dispatch, navigation]);
  useEffect(
    () => appState.addListener(() => dispatch(navigation?.isFocused() ? offerPostponed() : offerNonEnvoye())),
    [dispatch, navigation],
  );
  const nonEnvoye = useCommonSelector(nextNonEnvoyeSelector);
  useEffect(() => {
    if (nonEnvoye) dispatch(offerNonEnvoye());
  }, [dispatch, nonEnvoye]);
}
