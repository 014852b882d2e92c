import { ScrollView, StyleSheet, View } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { row } from '@/ui/styles/shared';
import { loadWidgetList } from './portailActions';
import { Reload, Waiting } from './PortailNotices';
import { WidgetPortail } from './WidgetPortail';

/** The region's applications, three to a row. */
export function WidgetGrid() {
  const dispatch = useCommonDispatch();
  const { widgets, widgetsLoading, widgetsLoadingError } = useCommonSelector(({ portail }) => portail);
  if (widgetsLoading) return <Waiting />;
  return (
    <ScrollView>
      {widgetsLoadingError !== '' && <Reload onPress={() => void dispatch(loadWidgetList())} />}
      <View style={styles.grid}>
        {widgets.map((widget) => (
          <WidgetPortail key={`${widget.index} ${widget.libelle}`} widget={widget} />
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ grid: { ...row, flexWrap: 'wrap', padding: 7 } });
