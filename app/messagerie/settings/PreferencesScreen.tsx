import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import { isVorne } from '@/core/config/featureSwitchboard';
import { closeFront } from '@/core/navigation/ownPlace';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BLACK, fill, row } from '@/ui/styles/shared';
import { getPreferences, setPreferences } from '../boites/preferencesActions';
import { DefaultSwitch } from './DefaultSwitch';
import { getPreferenceRows } from './preferenceRows';
import { SettingsForm } from './SettingsForm';
import { useOpeningRead } from './useOpeningRead';

const INTRODUCTION = 'Choisissez les types de messages à afficher dans votre boîte de réception :';
const ARCHIVED = 'les types décochés seront archivés par défaut et visibles dans la vue ';

/** Chooses the types of messages that arrive in the inbox. The others are archived at once. */
export function PreferencesScreen({ navigation }: ScreenProps<'Preferences'>) {
  const dispatch = useCommonDispatch();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const stored = useCommonSelector(({ messagerie }) => messagerie.preferences);
  const rows = useCommonSelector(getPreferenceRows, shallowEqual);
  const read = useOpeningRead((id) => dispatch(getPreferences(id)).unwrap());
  const [changes, setChanges] = useState<Partial<PreferencesReception>>({});
  const isSent = useRef(false);
  const preferencesValue = { ...(read ?? stored), ...changes };

  const save = () => {
    // The button can still be pressed while the screen closes: the preferences are sent only once.
    if (!read || !idTechPs || isSent.current) return;
    isSent.current = true;
    void dispatch(setPreferences({ idTechPsCible: idTechPs, changes }));
    closeFront({ navigation });
  };

  return (
    <SettingsForm canValidate={read !== undefined} onValidate={save}>
      <Explanation />
      <View>
        {rows.map(({ key, title, isLocked }) => (
          <DefaultSwitch
            key={key}
            label={title}
            value={preferencesValue[key] === true}
            disabled={isLocked || !read}
            onValueChange={(isOn) => setChanges((earlier) => ({ ...earlier, [key]: isOn }))}
          />
        ))}
      </View>
    </SettingsForm>
  );
}

function Explanation() {
  const view = <Text style={styles.bold}>Tous les messages</Text>;
  if (isVorne) {
    return (
      <Text style={styles.text}>
        {`${INTRODUCTION} (${ARCHIVED}`}
        {view})
      </Text>
    );
  }
  return (
    <>
      <Text style={styles.text}>{INTRODUCTION}</Text>
      <Bullet
        text={
          <Text>
            {ARCHIVED}
            {view}
          </Text>
        }
      />
      <Bullet text="Ce réglage ne s'applique qu'aux futurs messages" />
    </>
  );
}

function Bullet({ text }: { text: ReactNode }) {
  return (
    <View style={row}>
      <Text style={[styles.text, styles.dot]}>• </Text>
      <Text style={[styles.text, fill]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 15, color: BLACK },
  bold: { fontWeight: 'bold' },
  dot: { width: 14 },
});
