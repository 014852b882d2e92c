import { showToast } from '@/core/GenericFunctions';
import { checkValidPhone } from '@/core/helpers/phones';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { keyboard } from '@/platform/keyboard';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { useSentValue } from '@/ui/submit/useSentValue';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { checkDeletion } from '../../identity/contacts/checkDeletion';
import { MAIN_PHONE, PHONE_RULES } from '../../identity/contacts/contacts.rules';
import { FormScroll, FormSwitch, Notice } from '../../identity/blocks/formParts';
import { PhoneFields } from '../../identity/fields/PhoneFields';
import type { UserPhone } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { UserPhoneService } from './UserPhoneService';

const NEW_PHONE: Partial<UserPhone> = { Type: 'Mobile' };

type Fields = Pick<UserPhone, 'Type' | 'Number' | 'Commentaire'>;

const toForm = ({ Type, Number, Commentaire }: Partial<UserPhone> = NEW_PHONE): Fields => ({
  Type,
  Number,
  Commentaire,
});

/** A stored number is checked only once it is changed. */
const check = ({ Number }: Fields, stored?: Fields) =>
  (Number && Number === stored?.Number) || checkValidPhone(Number ?? '')
    ? undefined
    : 'Veuillez entrer un numéro de téléphone valide';

const MODIFIED = 'Le téléphone a bien été modifié';
const failure = "Une erreur s'est produite";
const NOTIFIED_DELETED =
  'Vous avez supprimé un numéro de mobile utilisé pour les notifications SMS. Veuillez en sélectionner un nouveau si vous souhaitez continuer à recevoir les notifications par SMS';

const REFRESHED = ['userPhonesRefresh', 'userProfileRefresh'] as const;

const service = new UserPhoneService();

const SWITCHES = [
  { flag: 'IsMain', label: 'Numéro principal ?', send: service.UpdateUserPhoneIsMain },
  { flag: 'IsPrivate', label: 'Sur liste rouge ?', send: service.UpdateUserPhoneIsPrivate },
  { flag: 'IsNotified', label: 'Mobile de notification ?', send: service.UpdateUserPhoneIsNotified },
] as const;

/** Edits a phone of the account acted for. The fields are sent by the header's button, the switches at once. */
export function ProfilContactEditPhoneScreen(props: ScreenProps<'ProfilContactEditPhone'>) {
  const { phone: given, phonesLength } = props.route.params;
  const { userId } = useAccount();
  const readPhones = async () => (await service.GetUserPhonesByUserId(userId)).data;
  const { form, stored, change, save } = useEditedRecord({
    name: 'readUserPhone',
    given,
    read: async () => (await readPhones()).find((one) => isSameId(one.Id, given?.Id)),
    toForm,
    check,
  });
  const [phone, sendValue] = useSentValue(stored ?? NEW_PHONE);
  const { Id } = phone;
  const isReadOnly = phone.IsFromRor === true;

  const createOrUpdateUserPhone = (submit: Submit) => {
    keyboard.dismiss();
    const mistake = check(form, stored);
    if (mistake) return showToast(mistake);
    const send = ({ Type, Number, Commentaire }: Fields) => {
      const values = [Type ?? '', Number ?? '', Commentaire ?? ''] as const;
      return Id ? service.UpdateUserPhone(userId, Id, ...values) : service.CreateUserPhone(userId, ...values);
    };
    return submit({
      name: 'saveUserPhone',
      confirm: { option: 'Confirmer', title: `Voulez-vous ${Id ? 'modifier' : 'créer'} ce téléphone ?` },
      creates: !Id,
      refreshes: REFRESHED,
      send: () => save(send),
      success: Id ? MODIFIED : 'Le téléphone a bien été créé',
      failure,
      closes: true,
    });
  };
  const deleteUserPhone = (submit: Submit) => {
    if (!Id) return undefined;
    if (phone.IsMain && phonesLength > 1) return showToast(MAIN_PHONE);
    return submit({
      name: 'deleteUserPhone',
      confirm: { option: 'Confirmer', title: 'Voulez-vous suppprimer ce téléphone ?' },
      refreshes: REFRESHED,
      send: async () => {
        await checkDeletion(phone, readPhones, PHONE_RULES);
        return service.DeleteUserPhone(Id);
      },
      success: phone.IsNotified ? NOTIFIED_DELETED : 'Le téléphone a bien été supprimé',
      failure,
      closes: true,
    });
  };
  useSubmit(props, { createOrUpdateUserPhone, deleteUserPhone });

  const drawSwitch = (id: number, { flag, label, send }: (typeof SWITCHES)[number]) => {
    const toggle = (isOn: boolean) =>
      void sendValue(
        { [flag]: isOn },
        { name: flag, refreshes: REFRESHED, send: () => send(id, isOn), success: MODIFIED, failure, isDiscreet: false },
      );
    return <FormSwitch key={flag} label={label} value={phone[flag]} onChange={toggle} />;
  };
  const offered = SWITCHES.filter(({ flag }) => flag !== 'IsNotified' || form.Type === 'Mobile');

  return (
    <FormScroll>
      <PhoneFields phone={form} validNumber={!check(form, stored)} disabled={isReadOnly} onChange={change} />
      <InputComponent
        title="Commentaire"
        multiline
        value={form.Commentaire}
        disabled={isReadOnly}
        onChange={(Commentaire) => change({ Commentaire })}
      />
      {Id ? offered.map((one) => drawSwitch(Id, one)) : null}
      {isReadOnly && (
        <Notice text="Ce numéro de téléphone provient de l'annuaire régional et est donc non modifiable" />
      )}
    </FormScroll>
  );
}
