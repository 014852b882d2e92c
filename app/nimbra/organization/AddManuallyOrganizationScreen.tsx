import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { checkValidEmail, checkValidMobile, showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { setHabilitationsRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { removeFromCircle } from '../careCircle/removeFromCircle';
import { InputCityComponent } from '../identity/fields/InputCityComponent';
import { usePatientSubmit } from '../patient/useOpenPatient';
import { HabilitationService } from '../services/HabilitationService';
import { OrganizationService } from '../services/OrganizationService';
import { type OrganizationForm, toFreeOrganization, toOrganizationForm } from './organizationForm.rules';

const habilitations = new HabilitationService();

/** Edits an organisation that isn't in the directory, for a care circle or for a hospital stay. */
export function AddManuallyOrganizationScreen(props: ScreenProps<'AddManuallyOrganization'>) {
  const { mode, habilitation, organization, setOrga } = props.route.params;
  const dispatch = useCommonDispatch();
  const { submit: submitForPatient } = usePatientSubmit();
  const [start] = useState(() => toOrganizationForm(habilitation, organization));
  const [form, setForm] = useState(start);

  const change = (fields: OrganizationForm) => setForm((last) => ({ ...last, ...fields }));
  const field = (name: Exclude<keyof OrganizationForm, 'Id'>) => ({
    value: form[name],
    onChange: (text: string) => change({ [name]: text }),
  });
  // A stored phone number is checked only once it is changed.
  const isPhoneValid = !form.Phone || form.Phone === start.Phone || checkValidMobile(form.Phone);
  const isEmailValid = !form.Email || form.Email === start.Email || checkValidEmail(form.Email.toLowerCase());

  const refreshCircle = () => dispatch(setHabilitationsRefresh(true));
  const saveEntry = (patientId: number) =>
    habilitation
      ? habilitations.UpdatePatientHabilitation({ ...habilitation, ...form, Id: habilitation.Id })
      : habilitations.CreatePatientFreeOrganizationHabilitation(patientId, form, form.Description || null);
  const saveOrganization = async () =>
    (await new OrganizationService().CreateOrUpdateFreeOrganization(toFreeOrganization(form))).data ?? undefined;

  useSubmit(props, {
    sendData: (submit) => {
      if (!form.Label || !isPhoneValid || !isEmailValid) return showToast('Veuillez vérifier les données entrées');
      return mode === 'HABILITATIONS'
        ? submitForPatient({ name: 'saveOrganizationEntry', send: saveEntry, onDone: refreshCircle, closes: true })
        : submit({ name: 'saveOrganization', send: saveOrganization, onDone: setOrga, closes: true });
    },
    deleteHab: () => habilitation && dispatch(removeFromCircle(habilitation, submitForPatient)),
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen}>
      <InputComponent
        title="Libellé"
        {...field('Label')}
        validity={Boolean(form.Label)}
        errorMessage="Cette information est requise"
      />
      <InputComponent title="Sigle" {...field('ShortLabel')} />
      <InputComponent title="Numéro FINESS" {...field('Finess')} keyboardType="phone-pad" />
      <InputComponent title="Numéro SIRET" {...field('Siret')} keyboardType="phone-pad" />
      <InputComponent title="Numéro SIREN" {...field('Siren')} keyboardType="phone-pad" />
      <InputComponent title="Adresse" {...field('Adresse')} />
      <InputCityComponent
        placeholder="Ville"
        leftIcon
        city={{ BirthCity: form.City, BirthCP: form.ZipCode }}
        setValue={({ Name, CP }) => change({ City: Name, ZipCode: CP })}
      />
      <InputComponent title="Responsable" {...field('Responsable')} />
      <InputPhoneNumberComponent
        title="Numéro de téléphone"
        {...field('Phone')}
        validity={isPhoneValid}
        errorMessage="Veuillez entrer un numéro valide"
      />
      <InputComponent
        title="Email"
        {...field('Email')}
        keyboardType="email-address"
        validity={isEmailValid}
        errorMessage="Veuillez entrer une adresse mail valide"
      />
      {mode === 'HABILITATIONS' && <InputComponent title="Description" {...field('Description')} numberOfLines={3} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: WHITE } });
