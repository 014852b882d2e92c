import { checkValidMobile, showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { reloadChangedPatient } from '../../patient/patientActions';
import { readPatient } from '../../patient/readPatient';
import { useOpenPatient } from '../../patient/useOpenPatient';
import type { DraftPhone } from '../../services/CreatePatientService.types';
import { UpdatePatientService } from '../../services/UpdatePatientService';
import { FormScroll, FormSwitch } from '../blocks/formParts';
import { PhoneFields } from '../fields/PhoneFields';
import { checkDeletion } from './checkDeletion';
import { closeWith } from './closeWith';
import { MAIN_PHONE, PHONE_RULES } from './contacts.rules';

const NEW_PHONE: DraftPhone = { Number: '', Type: '', IsMain: '', Indicatif: '', IsPrivate: false, deleted: false };

const service = new UpdatePatientService();

/** Edits a phone of the open patient or, with `local`, of a patient who is being created. */
export function ChangePhoneScreen(props: ScreenProps<'ChangePhone'>) {
  const { modify, local, isSingle, phone: given, addPhoneNumber, updatePhone, deletePhoneNumber } = props.route.params;
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const Id = local ? undefined : given?.Id;
  const readPhones = async () => patient && (await readPatient(patient.Id))?.Phones;
  const {
    form: phone,
    stored = given ?? NEW_PHONE,
    change,
    showStored,
    save,
  } = useEditedRecord({
    name: 'readPhone',
    given: Id ? given : undefined,
    read: async () => (await readPhones())?.find((one) => isSameId(one?.Id, Id)),
    toForm: (newest: DraftPhone = given ?? NEW_PHONE) => newest,
    together: [['Number', 'Indicatif']],
  });
  const { Number: number, Type: type } = phone;
  // A stored number is checked only once it is changed.
  const validNumber = number === stored.Number || checkValidMobile(number ?? '');

  const reload = (isDone: boolean) => patient && void dispatch(reloadChangedPatient(patient.Id, isDone));

  const validatePhone = (submit: Submit) => {
    keyboard.dismiss();
    if (!type && !modify) return showToast('Veuillez sélectionner un type');
    if (!type || !number || !validNumber) return showToast('Veuillez choisir un numéro valide');
    if (local) return closeWith(() => (modify ? updatePhone : addPhoneNumber)?.(phone), submit);
    const send = async ({ Number, Type, Indicatif }: DraftPhone) => {
      if (Id) return service.editPhone({ Id, Number, Type, Indicatif });
      return patient ? service.createPhone(patient.Id, number, type) : undefined;
    };
    return submit({ name: 'savePhone', creates: !Id, refreshes: reload, send: () => save(send), closes: true });
  };
  const deletePhone = (submit: Submit) => {
    const confirm = { title: `Voulez-vous supprimer le téléphone ${stored.Number ?? ''} ?` };
    if (!Id) return closeWith(deletePhoneNumber, submit, confirm);
    if (phone.IsMain && !isSingle) return showToast(MAIN_PHONE);
    return submit({
      name: 'deletePhone',
      confirm,
      refreshes: reload,
      send: async () => {
        await checkDeletion(stored, readPhones, PHONE_RULES);
        return service.deletePhone(Id);
      },
      closes: true,
    });
  };
  const { submit } = useSubmit(props, { validatePhone, deletePhone });

  const changeFlag = (send: () => ReturnType<typeof service.changeMainPhone>) =>
    void submit({
      name: 'changePhoneFlag',
      send,
      refreshes: reload,
      onDone: ({ data }) => data?.Id && showStored({ IsMain: data.IsMain, IsPrivate: data.IsPrivate }),
    });

  return (
    <FormScroll>
      <PhoneFields phone={phone} validNumber={validNumber} onChange={change} />
      {Id ? (
        <>
          <FormSwitch
            label="Numéro principal ?"
            value={phone.IsMain}
            onChange={() => changeFlag(() => service.changeMainPhone(Id))}
          />
          <FormSwitch
            label="Sur liste rouge ?"
            value={phone.IsPrivate}
            onChange={() => changeFlag(() => service.changePrivatePhone(Id, !phone.IsPrivate))}
          />
        </>
      ) : null}
    </FormScroll>
  );
}
