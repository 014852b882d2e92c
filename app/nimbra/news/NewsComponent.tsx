import { StyleSheet, View } from 'react-native';

import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { LoadedList } from '@/ui/load/LoadedList';
import { NextPage } from '@/ui/load/NextPage';
import { fill } from '@/ui/styles/shared';
import { NewsFilterComponent } from './NewsFilterComponent';
import { NewsLineComponent } from './NewsLineComponent';
import { useNewsCategories } from './useNewsCategories';
import { useNewsFeed } from './useNewsFeed';

const TEXTS = { empty: 'Rien à afficher', failed: 'Les actualités n’ont pas pu être chargées.' };
/** The filters stay when another patient is opened: an empty list must not look like an empty record. */
const FILTERED = { ...TEXTS, empty: 'Rien à afficher avec les filtres choisis' };

/** The record's tab for the news or for the liaison notebook. */
export function NewsComponent() {
  const { load, items, nextPage, loadMore, ...bar } = useNewsFeed();
  useNewsCategories();
  const isFiltered = bar.filters.some(({ Filters }) => Filters.some(({ selected }) => selected));

  if (load.isOffline) return <OfflineComponent />;
  return (
    <View style={fill}>
      <NewsFilterComponent {...bar} />
      <LoadedList
        load={load}
        items={items}
        getKey={({ Id }) => String(Id)}
        renderItem={(actu) => <NewsLineComponent actu={actu} />}
        texts={isFiltered ? FILTERED : TEXTS}
        onEndReached={nextPage === 'ready' ? loadMore : undefined}
        footer={
          <View style={styles.footer}>
            <NextPage status={nextPage} onRetry={loadMore} />
          </View>
        }
      />
    </View>
  );
}

// Leaves room below the last card, so that it can be scrolled above the action button.
const styles = StyleSheet.create({ footer: { paddingTop: 10, paddingBottom: 90 } });
