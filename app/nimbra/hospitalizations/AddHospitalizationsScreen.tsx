import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { setHospitalizationsRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { ClearableDatePicker } from '@/ui/dates/ClearableDatePicker';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE, toDate } from '@/ui/dates/ownDate';
import { InputComponent } from '@/ui/fields/InputComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { useOpenPatient } from '../patient/useOpenPatient';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { EstablishmentField } from './EstablishmentField';
import { endsBeforeStart, moveEnd, toSentDates } from './stay.rules';

const service = new HospitalizationsService();

/** Adds a hospital stay, or edits the one given in the route. */
export function AddHospitalizationsScreen(props: ScreenProps<'AddHospit'>) {
  const { hospit } = props.route.params;
  const dispatch = useCommonDispatch();
  const openPatient = useOpenPatient();
  const patientId = props.route.params.patientId ?? openPatient?.Id;
  const [today] = useState(() => new Date());
  const [start, setStart] = useState(toDate(hospit?.StartDate));
  const [end, setEnd] = useState(toDate(hospit?.EndDate));
  const [organization, setOrganization] = useState(hospit?.FreeOrganization ?? null);
  const [comment, setComment] = useState(hospit?.Commentaire ?? '');

  const validate = (submit: Submit) => {
    keyboard.dismiss();
    const freeOrgId = organization?.Id;
    if (!freeOrgId || !start) return showToast("La date de début et l'établissement/service sont obligatoires");
    if (endsBeforeStart(start, end))
      return showToast('Les dates de début et fin sont incohérentes, merci de les corriger');
    const stay = [...toSentDates(start, end), freeOrgId, comment] as const;
    return submit({
      name: 'saveHospitalization',
      send: async () => {
        if (!patientId) return undefined;
        return hospit
          ? service.UpdateHospitalizations(patientId, hospit.Id, ...stay)
          : service.CreateHospitalizations(patientId, ...stay);
      },
      onDone: () => dispatch(setHospitalizationsRefresh(true)),
      closes: true,
    });
  };
  useSubmit(props, { validate });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={commonStyles.container}>
      <View style={commonStyles.whiteBlock}>
        <DatePickerComponent
          title="Date de début *"
          value={start}
          defaultValue={today}
          maxDate={LAST_DATE}
          validity={Boolean(start)}
          onChange={(date) => {
            setStart(date);
            setEnd(moveEnd(date, end));
          }}
        />
        <ClearableDatePicker
          title="Date de fin"
          value={end}
          defaultValue={today}
          maxDate={LAST_DATE}
          onChange={setEnd}
          onClear={() => setEnd(undefined)}
        />
      </View>
      <View style={commonStyles.whiteBlock}>
        <EstablishmentField organization={organization} stayId={hospit?.Id} onChange={setOrganization} />
      </View>
      <View style={commonStyles.whiteBlock}>
        <InputComponent title="Commentaire" multiline value={comment} onChange={setComment} />
      </View>
    </ScrollView>
  );
}
