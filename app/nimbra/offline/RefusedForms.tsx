import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { BLACK, BORDER_GREY, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { getOtherAccountName } from '../user/accountActedFor';
import type { UnsentForm } from './synchronizeForms';
import { isSameEntry } from './waitingForm.rules';
import { removeWaitingForms } from './waitingForms';

interface RefusedFormsProps {
  refused: UnsentForm[];
  onRemoved: () => void;
}

/**
 * Lists the forms that the platform has refused. Sending them again wouldn't help: their author can read them, save
 * them anew or delete them.
 */
export function RefusedForms({ refused, onRemoved }: RefusedFormsProps) {
  return (
    <ScrollView style={styles.list}>
      {refused.map((unsent) => (
        <RefusedForm key={`${unsent.form.accountId} ${unsent.form.Id}`} {...unsent} onRemoved={onRemoved} />
      ))}
    </ScrollView>
  );
}

function RefusedForm({ form, refusal, onRemoved }: UnsentForm & Pick<RefusedFormsProps, 'onRemoved'>) {
  const otherAccount = useCommonSelector((state) => getOtherAccountName(state, form.accountId));
  const { submit } = useSubmit();
  const name = [form.Label, form.Patient?.FullName].filter(Boolean).join(', ');

  // Once the platform has created the form, its author sees there what a colleague has answered.
  const shown = { ...form, Id: form.createdStepId ?? form.Id };
  const open = () =>
    NavigationService.navigate({
      name: 'FormDisplay',
      params: { form: shown, returnToMessagerie: false, idPatient: form.PatientId, isGridview: false },
    });
  const remove = () =>
    submit({
      name: 'removeRefusedForm',
      worksOffline: true,
      confirm: { title: `${name}\nVoulez-vous vraiment supprimer les réponses saisies hors-connexion ?` },
      send: () => removeWaitingForms(form.PatientId, (entry) => isSameEntry(entry, form)).then(() => true),
      success: 'Les réponses ont été supprimées de votre appareil',
      onDone: onRemoved,
    });

  return (
    <View style={styles.form}>
      <Text style={styles.name}>{name}</Text>
      {otherAccount && <Text style={styles.text}>{`Saisi pour ${otherAccount}`}</Text>}
      <Text style={styles.text}>{refusal}</Text>
      <View style={styles.buttons}>
        <Touchable label={`Ouvrir ${name}`} onPress={open} style={styles.button}>
          <Text style={styles.name}>Ouvrir</Text>
        </Touchable>
        <Touchable label={`Supprimer ${name} de l’appareil`} onPress={() => void remove()} style={styles.button}>
          <Text style={[styles.name, { color: COLORS.DANGER_COLOR }]}>Supprimer de l’appareil</Text>
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0, maxHeight: 200, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  form: { gap: 2, paddingTop: 10, paddingHorizontal: 10 },
  name: { fontWeight: 'bold', color: BLACK },
  text: { color: BLACK },
  buttons: { ...row, justifyContent: 'flex-end' },
  button: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 12 },
});
