import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { appStyles } from '@/ui/styles/appStyles';
import { ProfessionSpecialitePickerComponent } from '../directory/ProfessionSpecialitePickerComponent';
import { InputCityComponent } from '../identity/fields/InputCityComponent';
import { liensUsagerPicker, MATRICULES_OPTIONS } from '../patient/constants';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { HabilitationService } from '../services/HabilitationService';
import type { Habilitation } from '../services/HabilitationService.types';
import { refuseTakenRoles, withoutEntry } from './circle.rules';
import {
  findMistakes,
  needsCity,
  type PersonForm,
  type PersonSwitch,
  type PersonText,
  toFreePerson,
  toPersonForm,
} from './freePerson.rules';
import { type CircleEntry, readCircle, readEntry } from './readEntry';
import { removeFromCircle } from './removeFromCircle';
import { RolesPickerComponent } from './RolesPickerComponent';

const service = new HabilitationService();

const WRONG_PHONE = "Le numéro de téléphone n'est pas valide";
const LINK = "Lien avec le patient/l'usager";

const check = (form: PersonForm, entry?: Habilitation) =>
  findMistakes(form, true, toPersonForm(entry)).length > 0 ? 'Veuillez vérifier les données entrées' : undefined;

/** Adds or edits a professional or a relative who has no account on the platform. */
export function AddManuallyUsersScreens(props: ScreenProps<'AddManuallyUser'>) {
  const { habilitation, habilitations } = props.route.params;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const [given] = useState(
    () => habilitation && { entry: habilitation, others: withoutEntry(habilitations, habilitation) },
  );
  const { form, stored, change, save } = useEditedRecord({
    name: 'readEntry',
    given,
    read: async () => patient && habilitation && readEntry(patient.Id, habilitation.Id),
    toForm: (newest?: CircleEntry) => toPersonForm(newest?.entry),
    lists: { Roles: (role) => role.Id },
    together: [
      ['IsProfessionnel', 'CanAccessPatientFile'],
      ['IsProfessionnel', 'IsInformed'],
      ['City', 'ZipCode'],
      ['ProfessionId', 'ProfessionLabel', 'SpecialityId', 'SpecialityLabel'],
    ],
    check: (person, { entry, others }) => check(person, entry) ?? refuseTakenRoles(person.Roles, entry.Roles, others),
  });
  const [hasPressedSave, setHasPressedSave] = useState(false);
  const mistakes: string[] = findMistakes(form, hasPressedSave, toPersonForm(stored?.entry));
  const { IsProfessionnel } = form;

  const field = (name: PersonText) => ({
    value: form[name] ?? '',
    validity: !mistakes.includes(name),
    onChange: (text: string) => change({ [name]: text }),
  });
  const flag = (name: PersonSwitch) => ({ value: form[name], onChange: (isOn: boolean) => change({ [name]: isOn }) });

  // The switches for access and information are hidden for a relative, who must get neither unseen.
  const changeKind = (isOn: boolean) =>
    change({ IsProfessionnel: isOn, ...(!isOn && { CanAccessPatientFile: false, IsInformed: false }) });

  const send = (patientId: number) =>
    save(async (changed, newest) => {
      const person = toFreePerson(changed, newest?.entry);
      if (newest) return service.UpdatePatientHabilitation({ ...person, Id: newest.entry.Id });
      const { Roles, Description } = changed;
      const refusal = Roles.length > 0 && refuseTakenRoles(Roles, [], await readAgain(() => readCircle(patientId)));
      if (refusal) throw new ShownError(refusal);
      const roleIds = Roles.map(({ Id }) => Id);
      return service.CreatePatientFreeUserHabilitation(patientId, person, Description, roleIds);
    });

  usePatientSubmit(props, {
    sendData: (submit) => {
      setHasPressedSave(true);
      const mistake = check(form, stored?.entry);
      if (mistake) return showToast(mistake);
      return submit({
        name: 'saveFreePerson',
        creates: !habilitation,
        refreshes: 'habilitationsRefresh',
        send,
        closes: true,
      });
    },
    deleteHab: (submit) => habilitation && dispatch(removeFromCircle(habilitation, submit)),
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={appStyles.container}>
      <SwitchRow label="S'agit-il d'un professionnel ?" value={IsProfessionnel} onChange={changeKind} />
      {IsProfessionnel && (
        <>
          <SwitchRow
            label="Le professionnel doit-il pouvoir accéder au dossier patient ?"
            {...flag('CanAccessPatientFile')}
          />
          <SwitchRow label="Le professionnel est-il informé ?" {...flag('IsInformed')} />
        </>
      )}
      <SmallPickerComponent
        title="Matricule"
        list={MATRICULES_OPTIONS}
        selectedValue={form.Registration}
        onChangeValue={({ value }) => change({ Registration: value })}
        style={styles.spaced}
      />
      <InputComponent title="Nom*" kind="name" {...field('LastName')} errorMessage="Le nom est obligatoire" />
      <InputComponent title="Prénom*" kind="name" {...field('FirstName')} errorMessage="Le prénom est obligatoire" />
      <InputComponent title="Email" kind="email" {...field('Email')} errorMessage="Le mail n'est pas valide" />
      <InputPhoneNumberComponent title="Numéro de téléphone fixe" {...field('Phone')} errorMessage={WRONG_PHONE} />
      <InputPhoneNumberComponent title="Numéro de mobile" {...field('Mobile')} errorMessage={WRONG_PHONE} />
      {IsProfessionnel ? (
        <>
          <InputComponent title="Établissement" kind="name" {...field('Establishment')} />
          <InputComponent title="Unité" kind="name" {...field('Unit')} />
        </>
      ) : (
        <SwitchRow label="Sur liste rouge ?" {...flag('ListeRouge')} />
      )}
      <InputComponent title="Adresse" kind="name" {...field('Address')} />
      <InputCityComponent
        placeholder={needsCity(form) ? 'Ville*' : 'Ville'}
        city={{ BirthCity: form.City, BirthCP: form.ZipCode }}
        valid={!mistakes.includes('City')}
        setValue={({ Name, CP }) => change({ City: Name ?? '', ZipCode: CP ?? '' })}
      />
      {IsProfessionnel ? (
        <>
          <ProfessionSpecialitePickerComponent
            ProfessionId={form.ProfessionId}
            SpecialityId={form.SpecialityId}
            ProfessionLabel={form.ProfessionLabel}
            SpecialityLabel={form.SpecialityLabel}
            includeOtherOption
            valid={!mistakes.includes('ProfessionId')}
            setValue={(ProfessionId, SpecialityId, profession, speciality) =>
              change({
                ProfessionId,
                SpecialityId,
                ProfessionLabel: profession ?? '',
                SpecialityLabel: speciality ?? '',
              })
            }
          />
          <InputComponent title="RPPS" kind="number" {...field('RPPS')} />
        </>
      ) : (
        <PickerComponent
          label={LINK}
          placeholder={LINK}
          listItem={liensUsagerPicker}
          selectedValue={form.LienPatient}
          returnSelected={(link) => change({ LienPatient: String(link) })}
          touchableArrow
          width="95%"
        />
      )}
      <RolesPickerComponent
        habilitations={stored?.others ?? habilitations ?? []}
        list={form.Roles}
        setValue={(Roles) => change({ Roles })}
      />
      <InputComponent title="Remarques" numberOfLines={3} {...field('Description')} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ spaced: { marginTop: 10 } });
