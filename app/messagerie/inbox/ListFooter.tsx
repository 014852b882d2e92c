import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonSelector } from '@/core/store/hooks';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';

const { NB_MAX_MESSAGES_IN_SEARCH } = getAppConfig().constant.messagerie;

/** Says below the last row that more rows are being loaded, or that a search has found too many. */
export function ListFooter() {
  const isLoadingMore = useCommonSelector(({ messagerie }) => messagerie.loadingMore);
  const isSearchCapped = useCommonSelector(({ messagerie }) => messagerie.cantPrintMoreMessage);
  return (
    <View style={styles.footer}>
      {isSearchCapped && (
        <Text style={styles.text}>
          {`Votre recherche dépasse les ${NB_MAX_MESSAGES_IN_SEARCH} résultats. Merci de la préciser.`}
        </Text>
      )}
      {isLoadingMore && (
        <ActivityIndicator size="large" color={ACCENT_COLOR} accessibilityLabel="Chargement en cours" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { justifyContent: 'center', minHeight: 60, padding: 10 },
  text: { fontWeight: 'bold', textAlign: 'center' },
});
