import type { ScreenProps } from '@/core/navigation/routes';
import { setUserAddressRefresh, setUserProfileRefresh } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { FormScroll } from '../../identity/blocks/formParts';
import { AddressFields, type AddressValues, NEW_ADDRESS } from '../../identity/fields/AddressFields';
import { useChanges } from '../../identity/fields/useChanges';
import { UserService } from '../../services/UserService';
import { useAccount } from '../useAccount';

const LINES = [
  ['Address1', 'Numéro et libellé de la voie'],
  ['Address2', "Complément d'identification"],
  ['Address3', 'Mentions spéciales de distribution'],
  ['ZipCode', 'Code Postal'],
  ['Complement', 'Complément'],
] as const;

const service = new UserService();

/** Edits a postal address of the account acted for. No field is mandatory. */
export function ProfilContactEditAddressScreen(props: ScreenProps<'ProfilContactEditAdress'>) {
  const { modify, adress } = props.route.params;
  const dispatch = useCommonDispatch();
  const { userId } = useAccount();
  const [address, change] = useChanges<AddressValues>(adress ?? NEW_ADDRESS);
  const Id = modify ? adress?.Id : undefined;

  // Also called after a failure: the change may have arrived, and only its answer been lost.
  const refresh = () => {
    dispatch(setUserAddressRefresh(true));
    dispatch(setUserProfileRefresh(true));
  };

  const validateAddress = (submit: Submit) => {
    keyboard.dismiss();
    const send = () =>
      Id ? service.updateUserAddress({ ...address, Id }) : service.createUserAddress(userId, address);
    return submit({
      name: 'saveUserAddress',
      send: () => send().finally(refresh),
      failure: `Une erreur s'est produite lors de la ${Id ? 'modification' : 'création'} de l'adresse`,
      closes: true,
    });
  };
  const deleteUserAddress = (submit: Submit) =>
    adress &&
    submit({
      name: 'deleteUserAddress',
      confirm: { option: 'Confirmer', title: 'Voulez-vous suppprimer cette adresse ?' },
      send: () => service.deleteUserAddress(adress.Id).finally(refresh),
      success: "L'adresse a bien été supprimée",
      failure: "Une erreur s'est produite lors de la suppression de l'adresse",
      closes: true,
    });
  const { isSubmitting } = useSubmit(props, { validateAddress, deleteUserAddress });

  return (
    <FormScroll>
      <AddressFields address={address} lines={LINES} disabled={isSubmitting} onChange={change} />
    </FormScroll>
  );
}
