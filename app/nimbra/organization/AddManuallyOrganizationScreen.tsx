import { ScrollView, StyleSheet } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { readEntry } from '../careCircle/readEntry';
import { removeFromCircle } from '../careCircle/removeFromCircle';
import { InputCityComponent } from '../identity/fields/InputCityComponent';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { HabilitationService } from '../services/HabilitationService';
import type { FreeOrganization } from '../services/HabilitationService.types';
import { HospitalizationsService } from '../services/HospitalizationsService';
import { OrganizationService } from '../services/OrganizationService';
import {
  findMistakes,
  type Mistake,
  type OrganizationForm,
  readForm,
  toEntryForm,
  toFreeOrganization,
  toOrganizationForm,
} from './organizationForm.rules';

type Props = ScreenProps<'AddManuallyOrganization'>;

const habilitations = new HabilitationService();

const TOGETHER = [['City', 'ZipCode']] as const;
const WRONG = 'Veuillez vérifier les données entrées';

/** Edits an organisation that isn't in the directory, for a care circle or for a hospital stay. */
export function AddManuallyOrganizationScreen(props: Props) {
  return props.route.params.mode === 'HABILITATIONS' ? <EntryEditor {...props} /> : <StayEditor {...props} />;
}

function EntryEditor(props: Props) {
  const { habilitation } = props.route.params;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const { form, stored, change, save } = useEditedRecord({
    name: 'readEntry',
    given: habilitation,
    read: async () => patient && habilitation && (await readEntry(patient.Id, habilitation.Id))?.entry,
    toForm: toEntryForm,
    together: TOGETHER,
  });
  const mistakes = findMistakes(form, toEntryForm(stored));

  const send = (patientId: number) =>
    save((changed, entry) => {
      const typed = readForm(changed, toEntryForm(entry));
      return entry
        ? habilitations.UpdatePatientHabilitation({ ...entry, ...typed, Id: entry.Id })
        : habilitations.CreatePatientFreeOrganizationHabilitation(patientId, typed, typed.Description || null);
    });
  usePatientSubmit(props, {
    sendData: (submit) => {
      if (mistakes.length > 0) return showToast(WRONG);
      return submit({
        name: 'saveOrganizationEntry',
        creates: !habilitation,
        refreshes: 'habilitationsRefresh',
        send,
        closes: true,
      });
    },
    deleteHab: (submit) => habilitation && dispatch(removeFromCircle(habilitation, submit)),
  });

  return <Fields form={form} mistakes={mistakes} onChange={change} hasDescription />;
}

/** Reads the organisation of a stay. One that was chosen a moment ago isn't stored in a stay yet. */
async function readOrganization(organization: FreeOrganization, stayId: Id | undefined) {
  if (!stayId) return organization;
  const stored = (await new HospitalizationsService().GetPatientHospitalizationById(stayId)).data?.FreeOrganization;
  return isSameId(stored?.Id, organization.Id) ? stored : organization;
}

function StayEditor(props: Props) {
  const { organization, stayId, setOrga } = props.route.params;
  const { form, stored, change, save } = useEditedRecord({
    name: 'readOrganization',
    given: organization ?? undefined,
    read: async () => organization && readOrganization(organization, stayId),
    toForm: toOrganizationForm,
    together: TOGETHER,
  });
  const mistakes = findMistakes(form, toOrganizationForm(stored));

  const send = () =>
    save(async (changed, newest) => {
      const typed = readForm(changed, toOrganizationForm(newest));
      const answer = await new OrganizationService().CreateOrUpdateFreeOrganization(toFreeOrganization(typed));
      return answer.data ?? undefined;
    });
  useSubmit(props, {
    sendData: (submit) =>
      mistakes.length > 0
        ? showToast(WRONG)
        : submit({
            name: 'saveOrganization',
            creates: !organization,
            // A stay names its place also if the changes of the stay itself aren't saved.
            refreshes: 'hospitalizationsRefresh',
            send,
            onDone: setOrga,
            closes: true,
          }),
  });

  return <Fields form={form} mistakes={mistakes} onChange={change} />;
}

interface FieldsProps {
  form: OrganizationForm;
  mistakes: Mistake[];
  onChange: (changes: Partial<OrganizationForm>) => void;
  hasDescription?: boolean;
}

function Fields({ form, mistakes, onChange, hasDescription }: FieldsProps) {
  const field = (name: Exclude<keyof OrganizationForm, 'Id'>) => ({
    value: form[name],
    onChange: (text: string) => onChange({ [name]: text }),
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen}>
      <InputComponent
        title="Libellé"
        kind="name"
        {...field('Label')}
        validity={!mistakes.includes('Label')}
        errorMessage="Cette information est requise"
      />
      <InputComponent title="Sigle" kind="name" {...field('ShortLabel')} />
      <InputComponent title="Numéro FINESS" kind="number" {...field('Finess')} keyboardType="phone-pad" />
      <InputComponent title="Numéro SIRET" kind="number" {...field('Siret')} keyboardType="phone-pad" />
      <InputComponent title="Numéro SIREN" kind="number" {...field('Siren')} keyboardType="phone-pad" />
      <InputComponent title="Adresse" kind="name" {...field('Adresse')} />
      <InputCityComponent
        placeholder="Ville"
        leftIcon
        city={{ BirthCity: form.City, BirthCP: form.ZipCode }}
        setValue={({ Name, CP }) => onChange({ City: Name, ZipCode: CP })}
      />
      <InputComponent title="Responsable" kind="name" {...field('Responsable')} />
      <InputPhoneNumberComponent
        title="Numéro de téléphone"
        {...field('Phone')}
        validity={!mistakes.includes('Phone')}
        errorMessage="Veuillez entrer un numéro valide"
      />
      <InputComponent
        title="Email"
        {...field('Email')}
        kind="email"
        validity={!mistakes.includes('Email')}
        errorMessage="Veuillez entrer une adresse mail valide"
      />
      {hasDescription && <InputComponent title="Description" {...field('Description')} numberOfLines={3} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: WHITE } });
