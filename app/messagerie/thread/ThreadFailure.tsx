import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useCommonDispatch } from '@/core/store/hooks';
import { ListState } from '@/ui/list/ListState';
import { fill } from '@/ui/styles/shared';
import { loadCurrentConversationDetail } from '../conversation/loadConversation';

const TEXTS = { loading: 'Chargement des messages…', failed: 'Les messages n’ont pas pu être chargés.' };

/** Shown in place of a thread that could not be loaded. */
export function ThreadFailure() {
  const dispatch = useCommonDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const retry = async () => {
    setIsLoading(true);
    await dispatch(loadCurrentConversationDetail());
    setIsLoading(false);
  };
  return (
    <View style={styles.place}>
      <ListState status={isLoading ? 'loading' : 'failed'} texts={TEXTS} onRetry={() => void retry()} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { ...fill, justifyContent: 'center' } });
