import { ScrollView, StyleSheet } from 'react-native';

import { isPatientHabilitations, isPatientStatus } from '@/core/config/featureSwitchboard';
import { HabilitationsComponent } from '../careCircle/HabilitationsComponent';
import { StatusPatientListComponent } from '../status/StatusPatientListComponent';
import { useRights } from '../user/rights';
import { InformationsComponent } from './InformationsComponent';

/** The cards of the record's first tab. */
export function InformationsPane() {
  const can = useRights();
  return (
    <ScrollView contentContainerStyle={styles.cards}>
      <InformationsComponent />
      {isPatientStatus() && can.file('CanSeePatientStatus') && <StatusPatientListComponent />}
      {isPatientHabilitations() && can.file('CanSeePatientHabilitation') && <HabilitationsComponent />}
    </ScrollView>
  );
}

// Leaves room below the last line, so that it can be scrolled above the action button.
const styles = StyleSheet.create({ cards: { paddingBottom: 90 } });
