import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { formatPhone } from '@/core/helpers/phones';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { FABComponent } from '@/ui/fab/FABComponent';
import { Loaded } from '@/ui/load/Loaded';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { fill, WHITE } from '@/ui/styles/shared';
import { AddressLines, ContactLine } from '../../identity/contacts/ContactLines';
import { getAddressTitle, getPhoneTitle } from '../../identity/contacts/contacts.rules';
import { getPhoneIcon } from '../../identity/fields/PhoneFields';
import { UserService } from '../../services/UserService';
import type { UserAddress, UserPhone } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { NotificationEmail } from './NotificationEmail';
import { UserPhoneService } from './UserPhoneService';

const generateTitle = (address: UserAddress) => getAddressTitle(address, { hasDelivery: true, hasHome: true });

const openAddress = (adress?: UserAddress) =>
  NavigationService.navigate({ name: 'ProfilContactEditAdress', params: { modify: adress !== undefined, adress } });

/** Lists the e-mail address and the phones of the account acted for, and for its referent also the postal addresses. */
export function ProfilContactEditScreen({ route }: ScreenProps<'ProfilContactEdit'>) {
  const { isReferent } = route.params;
  const { userId } = useAccount();
  const profile = useLoad({
    name: 'GetUserProfile',
    ask: async () => (await new UserService().GetUserProfile()).data || undefined,
    isEdited: true,
  });
  const phones = useLoad({
    name: 'GetUserPhonesByUserId',
    ask: async () => (await new UserPhoneService().GetUserPhonesByUserId(userId)).data,
    refreshOn: 'userPhonesRefresh',
  });
  const addresses = useLoad({
    name: 'GetUserAdressesByUserId',
    ask: async () => (await new UserService().GetUserAdressesByUserId(userId)).data,
    refreshOn: 'userAddressRefresh',
    isEnabled: isReferent,
  });

  const items = phones.value ?? [];
  const openPhone = (phone?: UserPhone) =>
    NavigationService.navigate({ name: 'ProfilContactEditPhone', params: { phone, phonesLength: items.length } });
  const reload = () => [phones, addresses].forEach((load) => load.reload());

  return (
    <View style={styles.screen}>
      <Loaded load={profile} failed="L’email de notification n’a pas pu être chargé.">
        {({ Email }) => <NotificationEmail saved={Email} />}
      </Loaded>
      <LoadedList
        load={{ ...phones, reload }}
        items={items}
        getKey={({ Id }) => String(Id)}
        renderItem={(phone) => <ProfilContactPhoneLineComponent phone={phone} onPress={() => openPhone(phone)} />}
        texts={{ empty: 'Aucun téléphone enregistré', failed: 'Les téléphones n’ont pas pu être chargés.' }}
        footer={
          isReferent ? (
            <Loaded load={addresses} failed="Les adresses n’ont pas pu être chargées.">
              {(all) => <AddressLines items={all} getTitle={generateTitle} onOpen={openAddress} />}
            </Loaded>
          ) : null
        }
        contentContainerStyle={styles.list}
      />
      {isReferent ? (
        <FABComponent
          label="Ajouter"
          buttons={[
            { text: 'Ajouter une adresse', iconName: 'envelope', onPressFunction: () => openAddress() },
            { text: 'Ajouter un téléphone', iconName: 'phone', onPressFunction: () => openPhone() },
          ]}
        />
      ) : (
        <FABComponent label="Ajouter un téléphone" iconName="phone" onPressFAB={() => openPhone()} />
      )}
    </View>
  );
}

function ProfilContactPhoneLineComponent({ phone, onPress }: { phone: UserPhone; onPress: () => void }) {
  return (
    <ContactLine
      title={getPhoneTitle(phone)}
      value={formatPhone(phone.Number)}
      note={phone.IsNotified ? 'Mobile de notification' : undefined}
      icon={getPhoneIcon(phone.Type)}
      color={phone.IsMain ? COLORS.PRIMARY_COLOR : COLORS.SECONDARY_COLOR}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({ screen: { ...fill, backgroundColor: WHITE }, list: { paddingBottom: 90 } });
