import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getFormLabel, isPatientFormAlerts } from '@/core/config/featureSwitchboard';
import { FilterDateTimePatient } from '@/core/dates';
import { writeAuthor } from '@/core/helpers/texts';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { VignettePs } from '@/ui/cards/VignettePs';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { dossierStateColor } from '../patient/constants';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import type { FormRecord } from '../services/FormService.types';
import { getRightsOnStepTypes, useRights } from '../user/rights';
import { isEditable, isGrid } from './form.rules';
import { getCreatorNames, getHistory, getShareText, getStateText } from './formLine.rules';
import { getFormSource } from './formSources';
import { canWriteType } from './themes.rules';

const ALERT_COLOR = '#e0a800';

/** One form in the record's list of forms. */
export const QuestionnaireLineComponent = memo(function QuestionnaireLineComponent({
  type: form,
}: {
  type: FormRecord;
}) {
  const patient = useOpenPatient();
  const canWrite = useCommonSelector((state) => canWriteType(getRightsOnStepTypes(state), form.AppStepType?.Id));
  const [isOpen, setIsOpen] = useState(false);

  const color = (form.State && dossierStateColor[form.State]) ?? undefined;
  const creator = getCreatorNames(form);
  const date = form.EffectiveDateTime ? `Le ${FilterDateTimePatient(form.EffectiveDateTime)}` : '';
  const openForm = () =>
    NavigationService.push({
      name: 'FormDisplay',
      params: { form, returnToMessagerie: false, idPatient: patient?.Id, isGridview: isGrid(form) },
    });
  const addAlert =
    patient && isPatientFormAlerts() && isEditable(form)
      ? () => NavigationService.push({ name: 'AddTask', params: { patient } })
      : undefined;

  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.header}>
        <Touchable
          label={[form.Label, date, getStateText(form), writeAuthor('créé', creator.lastName, creator.firstName)]}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.summary}
        >
          <VignettePs {...creator} size={40} backgroundColor={color ?? TEXT_GREY} />
          <View style={fill}>
            <Text style={styles.label}>{form.Label}</Text>
            <Text style={styles.date}>{date}</Text>
          </View>
        </Touchable>
        <RoundButtonFontAwesome5Component
          label={`${isEditable(form) ? 'Remplir' : 'Consulter'} ${form.Label ?? ''}`}
          accessibilityHint={date}
          name={isEditable(form) ? 'edit' : 'eye'}
          size={16}
          color={WHITE}
          backgroundColor="#00a2e9"
          disabledBackGroundColor="#8a8692"
          disabled={!form.AppStepType?.IsMobile || !canWrite}
          onPress={openForm}
          style={styles.round}
        />
        {addAlert && (
          <RoundButtonFontAwesome5Component
            label={`Ajouter une alerte sur ${form.Label ?? ''}`}
            name="bell"
            size={16}
            color={BLACK}
            backgroundColor={ALERT_COLOR}
            onPress={addAlert}
            style={styles.round}
          />
        )}
      </View>
      {isOpen && <Details form={form} color={color} addAlert={addAlert} />}
    </CardItemComponent>
  );
});

function Details({ form, color, addAlert }: { form: FormRecord; color?: string; addAlert?: () => void }) {
  const canDelete = useRights().either('CanDeleteStep');
  const { submit } = usePatientSubmit();
  const word = getFormLabel().toLowerCase();

  const deleteForm = () =>
    submit({
      name: 'DeletePatientStep',
      worksOffline: true,
      confirm: {
        title: `Voulez-vous vraiment supprimer le ${word} ${form.Label ?? ''} ? \nCela peut impacter la cohérence de l'historique des données.`,
      },
      send: () =>
        getFormSource(form)
          .remove(form)
          .then(() => true),
      success: `Le ${word} a bien été supprimé`,
      refreshes: 'formsRefresh',
    });

  return (
    <View style={styles.details}>
      {!form.AppStepType?.IsMobile && (
        <View style={styles.line}>
          <Glyph name="exclamation-triangle" size={16} color={COLORS.DANGER_COLOR} />
          <Text style={[fill, styles.text]}>{`Ce ${word} n'est pas compatible Mobile`}</Text>
        </View>
      )}
      {canDelete && (
        <View style={styles.line}>
          <Touchable label="Supprimer" onPress={() => void deleteForm()} style={[styles.button, styles.delete]}>
            <Glyph name="trash-alt" size={16} color={COLORS.DANGER_COLOR} />
            <Text style={{ color: COLORS.DANGER_COLOR }}>Supprimer</Text>
          </Touchable>
          {addAlert && (
            <Touchable label="Alerte" onPress={addAlert} style={[styles.button, { backgroundColor: ALERT_COLOR }]}>
              <Glyph name="bell" size={16} color={WHITE} />
              <Text style={{ color: WHITE }}>Alerte</Text>
            </Touchable>
          )}
        </View>
      )}
      <Text style={{ color: color ?? BLACK }}>{getStateText(form)}</Text>
      {getHistory(form).map((line) => (
        <Text key={line} style={styles.text}>
          {line}
        </Text>
      ))}
      <Text style={styles.share}>{getShareText(form)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', marginVertical: 6 },
  header: { ...row, alignItems: 'center', gap: 8, paddingRight: 10 },
  summary: { ...fill, ...row, alignItems: 'center', gap: 10, padding: 10 },
  label: { fontSize: 18, color: BLACK },
  date: { fontSize: 12, color: TEXT_GREY },
  round: { alignSelf: 'center' },
  details: { gap: 4, paddingHorizontal: 15, paddingBottom: 12 },
  line: { ...row, alignItems: 'center', gap: 10, marginBottom: 6 },
  button: { ...row, ...middle, gap: 8, minHeight: TOUCH_SIZE, paddingHorizontal: 16, borderRadius: 5 },
  delete: { borderWidth: 1, borderColor: COLORS.DANGER_COLOR },
  text: { color: BLACK },
  share: { fontWeight: 'bold', color: COLORS.PRIMARY_COLOR },
});
