import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { keyboard } from '@/platform/keyboard';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { type Submit, useSubmit } from '@/ui/submit/useSubmit';
import { FormScroll } from '../../identity/blocks/formParts';
import { AddressFields, type AddressValues, NEW_ADDRESS, readAddress } from '../../identity/fields/AddressFields';
import { checkDeletion } from '../../identity/contacts/checkDeletion';
import { toCompleteAddress } from '../../identity/contacts/contacts.rules';
import { UserService } from '../../services/UserService';
import type { UserAddress } from '../../user/user.types';
import { useAccount } from '../useAccount';

const LINES = [
  ['Address1', 'Numéro et libellé de la voie'],
  ['Address2', "Complément d'identification"],
  ['Address3', 'Mentions spéciales de distribution'],
  ['ZipCode', 'Code Postal'],
  ['Complement', 'Complément'],
] as const;

const REFRESHED = ['userAddressRefresh', 'userProfileRefresh'] as const;

const service = new UserService();

/** Edits a postal address of the account acted for. No field is mandatory. */
export function ProfilContactEditAddressScreen(props: ScreenProps<'ProfilContactEditAdress'>) {
  const { modify, adress } = props.route.params;
  const { userId } = useAccount();
  const readAddresses = async () => (await service.GetUserAdressesByUserId(userId)).data;
  const {
    form,
    stored: shown = adress,
    change,
    save,
  } = useEditedRecord({
    name: 'readUserAddress',
    given: modify ? adress : undefined,
    read: async () => (await readAddresses())?.find((one) => isSameId(one.Id, adress?.Id)),
    toForm: (address?: UserAddress): AddressValues => address ?? NEW_ADDRESS,
    together: [['City', 'ZipCode', 'CodeInsee', 'Country']],
  });

  const validateAddress = (submit: Submit) => {
    keyboard.dismiss();
    const send = (address: AddressValues, stored?: UserAddress) => {
      const typed = readAddress(address, stored);
      return stored ? service.updateUserAddress({ ...typed, Id: stored.Id }) : service.createUserAddress(userId, typed);
    };
    return submit({
      name: 'saveUserAddress',
      creates: !modify,
      refreshes: REFRESHED,
      send: () => save(send),
      failure: `Une erreur s'est produite lors de la ${modify ? 'modification' : 'création'} de l'adresse`,
      closes: true,
    });
  };
  const deleteUserAddress = (submit: Submit) =>
    shown &&
    submit({
      name: 'deleteUserAddress',
      confirm: { option: 'Confirmer', title: 'Voulez-vous suppprimer cette adresse ?' },
      refreshes: REFRESHED,
      send: async () => {
        await checkDeletion(shown, readAddresses, { write: toCompleteAddress });
        return service.deleteUserAddress(shown.Id);
      },
      success: "L'adresse a bien été supprimée",
      failure: "Une erreur s'est produite lors de la suppression de l'adresse",
      closes: true,
    });
  const { isSubmitting } = useSubmit(props, { validateAddress, deleteUserAddress });

  return (
    <FormScroll>
      <AddressFields address={form} lines={LINES} disabled={isSubmitting} onChange={change} />
    </FormScroll>
  );
}
