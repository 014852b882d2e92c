import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { keyboard } from '@/platform/keyboard';
import { ClearableDatePicker } from '@/ui/dates/ClearableDatePicker';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE } from '@/ui/dates/ownDate';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { useOpenPatient } from '../patient/useOpenPatient';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { EstablishmentField } from './EstablishmentField';
import { checkStay, moveEnd, toSentDates, toStayForm } from './stay.rules';

const service = new HospitalizationsService();

/** Adds a hospital stay, or edits the one given in the route. */
export function AddHospitalizationsScreen(props: ScreenProps<'AddHospit'>) {
  const { hospit } = props.route.params;
  const openPatient = useOpenPatient();
  const patientId = props.route.params.patientId ?? openPatient?.Id;
  const [today] = useState(() => new Date());
  const { form, change, save } = useEditedRecord({
    name: 'readStay',
    given: hospit,
    read: async () => hospit && (await service.GetPatientHospitalizationById(hospit.Id)).data,
    toForm: toStayForm,
    together: [['start', 'end']],
    check: checkStay,
  });

  const validate = (submit: Submit) => {
    keyboard.dismiss();
    const mistake = checkStay(form);
    if (mistake) return showToast(mistake);
    return submit({
      name: 'saveHospitalization',
      creates: !hospit,
      refreshes: 'hospitalizationsRefresh',
      send: () =>
        save(async ({ start, end, organization, comment }) => {
          if (!patientId || !start || !organization?.Id) return undefined;
          const stay = [...toSentDates(start, end), organization.Id, comment] as const;
          return hospit
            ? service.UpdateHospitalizations(patientId, hospit.Id, ...stay)
            : service.CreateHospitalizations(patientId, ...stay);
        }),
      closes: true,
    });
  };
  useSubmit(props, { validate });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={commonStyles.container}>
      <View style={commonStyles.whiteBlock}>
        <DatePickerComponent
          title="Date de début *"
          value={form.start}
          defaultValue={today}
          maxDate={LAST_DATE}
          validity={Boolean(form.start)}
          onChange={(date) => change({ start: date, end: moveEnd(date, form.end) })}
        />
        <ClearableDatePicker
          title="Date de fin"
          value={form.end}
          defaultValue={today}
          maxDate={LAST_DATE}
          onChange={(date) => change({ end: date })}
          onClear={() => change({ end: undefined })}
        />
      </View>
      <View style={commonStyles.whiteBlock}>
        <EstablishmentField
          organization={form.organization}
          stayId={hospit?.Id}
          onChange={(chosen) => change({ organization: chosen })}
        />
      </View>
      <View style={commonStyles.whiteBlock}>
        <InputComponent
          title="Commentaire"
          multiline
          value={form.comment}
          onChange={(text) => change({ comment: text })}
        />
      </View>
    </ScrollView>
  );
}
