import { StyleSheet, Text, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { NextPage } from '@/ui/load/NextPage';
import { loadMore } from '../boites/loadMore';
import { nextRowsStatusSelector } from '../boites/messagerieSelectors';

const { NB_MAX_MESSAGES_IN_SEARCH } = getAppConfig().constant.messagerie;

/** Says below the last row that more rows are being loaded or couldn't be, or that a search has found too many. */
export function ListFooter() {
  const dispatch = useCommonDispatch();
  const status = useCommonSelector(nextRowsStatusSelector);
  const isSearchCapped = useCommonSelector(({ messagerie }) => messagerie.cantPrintMoreMessage);
  return (
    <View style={styles.footer}>
      {isSearchCapped && (
        <Text style={styles.text}>
          {`Votre recherche dépasse les ${NB_MAX_MESSAGES_IN_SEARCH} résultats. Merci de la préciser.`}
        </Text>
      )}
      <NextPage status={status} onRetry={() => dispatch(loadMore())} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The "+" button stands over the end of the list.
  footer: { padding: 10, paddingBottom: 90 },
  text: { fontWeight: 'bold', textAlign: 'center' },
});
