import { showToast } from '@/core/GenericFunctions';
import { checkValidPhone } from '@/core/helpers/phones';
import type { ScreenProps } from '@/core/navigation/routes';
import { setUserPhonesRefresh, setUserProfileRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { InputComponent } from '@/ui/fields/InputComponent';
import { useSentValue } from '@/ui/submit/useSentValue';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { FormScroll, FormSwitch, Notice } from '../../identity/blocks/formParts';
import { PhoneFields } from '../../identity/fields/PhoneFields';
import { useChanges } from '../../identity/fields/useChanges';
import type { UserPhone } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { UserPhoneService } from './UserPhoneService';

const NEW_PHONE: Partial<UserPhone> = { Type: 'Mobile' };

const MODIFIED = 'Le téléphone a bien été modifié';
const failure = "Une erreur s'est produite";
const NOTIFIED_DELETED =
  'Vous avez supprimé un numéro de mobile utilisé pour les notifications SMS. Veuillez en sélectionner un nouveau si vous souhaitez continuer à recevoir les notifications par SMS';

const service = new UserPhoneService();

const SWITCHES = [
  { flag: 'IsMain', label: 'Numéro principal ?', send: service.UpdateUserPhoneIsMain },
  { flag: 'IsPrivate', label: 'Sur liste rouge ?', send: service.UpdateUserPhoneIsPrivate },
  { flag: 'IsNotified', label: 'Mobile de notification ?', send: service.UpdateUserPhoneIsNotified },
] as const;

/** Edits a phone of the account acted for. The fields are sent by the header's button, the switches at once. */
export function ProfilContactEditPhoneScreen(props: ScreenProps<'ProfilContactEditPhone'>) {
  const { phone: given = NEW_PHONE, phonesLength } = props.route.params;
  const dispatch = useCommonDispatch();
  const { userId } = useAccount();
  const [saved, sendValue] = useSentValue(given);
  const [phone, change] = useChanges(saved);
  const { Id } = phone;
  const [type, number, comment] = [phone.Type ?? '', phone.Number ?? '', phone.Commentaire ?? ''];
  const isReadOnly = phone.IsFromRor === true;
  const validNumber = checkValidPhone(number);

  // Also called after a failure: the change may have arrived, and only its answer been lost.
  const refresh = () => {
    dispatch(setUserPhonesRefresh(true));
    dispatch(setUserProfileRefresh(true));
  };

  const createOrUpdateUserPhone = (submit: Submit) => {
    keyboard.dismiss();
    if (!validNumber) return showToast('Veuillez entrer un numéro de téléphone valide');
    const send = () =>
      Id
        ? service.UpdateUserPhone(userId, Id, type, number, comment)
        : service.CreateUserPhone(userId, type, number, comment);
    return submit({
      name: 'saveUserPhone',
      confirm: { option: 'Confirmer', title: `Voulez-vous ${Id ? 'modifier' : 'créer'} ce téléphone ?` },
      send: () => send().finally(refresh),
      success: Id ? MODIFIED : 'Le téléphone a bien été créé',
      failure,
      closes: true,
    });
  };
  const deleteUserPhone = (submit: Submit) => {
    if (!Id) return undefined;
    if (phone.IsMain && phonesLength > 1) {
      return showToast("Vous ne pouvez pas supprimer le téléphone principal s'il reste d'autres téléphones");
    }
    return submit({
      name: 'deleteUserPhone',
      confirm: { option: 'Confirmer', title: 'Voulez-vous suppprimer ce téléphone ?' },
      send: () => service.DeleteUserPhone(Id).finally(refresh),
      success: phone.IsNotified ? NOTIFIED_DELETED : 'Le téléphone a bien été supprimé',
      failure,
      closes: true,
    });
  };
  useSubmit(props, { createOrUpdateUserPhone, deleteUserPhone });

  const drawSwitch = (id: number, { flag, label, send }: (typeof SWITCHES)[number]) => {
    const toggle = (isOn: boolean) =>
      void sendValue(
        { ...saved, [flag]: isOn },
        { name: flag, send: () => send(id, isOn).finally(refresh), success: MODIFIED, failure, isDiscreet: false },
      );
    return <FormSwitch key={flag} label={label} value={phone[flag]} onChange={toggle} />;
  };
  const offered = SWITCHES.filter(({ flag }) => flag !== 'IsNotified' || type === 'Mobile');

  return (
    <FormScroll>
      <PhoneFields phone={phone} validNumber={validNumber} disabled={isReadOnly} onChange={change} />
      <InputComponent
        title="Commentaire"
        multiline
        value={comment}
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
