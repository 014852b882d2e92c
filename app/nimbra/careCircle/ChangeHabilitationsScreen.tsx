import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { isPatientHabilitationsModule } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { List } from '@/ui/list/List';
import { commonStyles } from '@/ui/styles/commonStyles';
import { TabMenuComponent } from '@/ui/tabs/TabMenuComponent';
import { ChangeHabilitationsFABComponent } from './ChangeHabilitationsFABComponent';
import { ChangeHabilitationsLineComponent } from './ChangeHabilitationsLineComponent';
import { isOfRecord } from './circle.rules';
import { useCircle } from './useCircle';

const TABS = [{ name: 'Habilitations dossier' }, { name: 'Habilitations modules' }];

/** The whole care circle of the open patient. */
export function ChangeHabilitationsScreen() {
  const { circle, load } = useCircle();
  const hasModules = useCommonSelector(isPatientHabilitationsModule);
  const closing = useCommonSelector(({ event }) => event.closeHabilitationsLines);
  const [index, setIndex] = useState(0);
  const isHabModule = hasModules && index === 1;

  return (
    <View style={commonStyles.container}>
      {hasModules && <TabMenuComponent tabsList={TABS} index={index} setIndex={setIndex} />}
      <List
        items={circle.filter((entry) => isOfRecord(entry) !== isHabModule)}
        getKey={({ Id }) => String(Id)}
        renderItem={(line) => (
          <ChangeHabilitationsLineComponent
            // A new key mounts the line again, which closes it.
            key={String(closing)}
            line={line}
            habilitations={circle}
            isHabModule={isHabModule}
          />
        )}
        status={load.isOffline ? 'failed' : load.status}
        texts={{ failed: load.isOffline ? 'Le cercle de soins ne peut pas être actualisé hors-connexion.' : undefined }}
        onRefresh={load.reload}
        contentContainerStyle={styles.list}
      />
      <ChangeHabilitationsFABComponent circle={circle} />
    </View>
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: 90 } });
