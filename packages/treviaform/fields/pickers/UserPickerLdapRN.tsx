import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { asText, isSameId, readOwn } from '../../base/records';
import { TreviaCommunicator } from '../../base/TreviaCommunicator';
import { Button, OfflineNote, TreviaPicker } from '../../look/controls';
import { useStyles } from '../../look/hooks';
import {
  type IUserLDAP,
  mapProfessionnelEstablishment,
  mapUsersFromJSON,
  type Place,
  type ProfessionnelEstablishment,
} from '../../services/users';
import { useCall, useEngine, useHasConnection } from '../../store/engineStore';
import { enter, type FieldProps } from '../fieldProps';
import { useStoredList } from '../useStoredList';
import { MailNotification } from './MailNotification';
import { PickedRow, PickerScreen } from './pickerParts';
import { SearchModalUserPickerLdap, SearchModalUserPickerLdapHabilitation } from './searchModals';
import { joinNames } from './sources';
import { usePicking } from './usePicking';

const TITLE = 'Rechercher un professionnel';

const findPlace = (places: Place[], externalId: unknown) =>
  places.find((place) => isSameId(place.externalId, externalId));

/** A stored place stays in sight without the list of places, and when the professional has left it. */
function withStored(places: Place[], stored: unknown): Place[] {
  const externalId = readOwn(stored, 'externalId');
  return !externalId || findPlace(places, externalId)
    ? places
    : [...places, { externalId, label: readOwn(stored, 'label') }];
}

export function UserPickerLdapRN(props: FieldProps) {
  const { field, state, label } = props;
  const hasConnection = useHasConnection();
  const canPickPlaces = useEngine(({ services }) => services.isProfessionnelEstablishmentPicker === true);
  const { items: users, unreadable } = useStoredList(props, mapUsersFromJSON);
  const isFromCircle = field.read('@userSource') === 'sourceHabilitation';
  // For a person from the care circle, `id` identifies his entry there and not his account: his establishments can't be
  // loaded with it.
  const hasPlaces = canPickPlaces && field.read('@selectEtabUnitPicker') === 'yes' && !isFromCircle;
  const { establishments, load } = useEstablishments(hasPlaces ? asText(users[0]?.id) : undefined);

  const write = (next: IUserLDAP[]) => enter(field, JSON.stringify(next), 'UserPickerLdapRN');
  const { picking, isOpen, open, close } = usePicking(field, (records) => write([...users, ...records]));
  const remove = (index: number) =>
    state.isReadOnly ? undefined : () => write(users.filter((_, other) => other !== index));
  const changeFirst = (change: IUserLDAP) => write([{ ...users[0], ...change }, ...users.slice(1)]);

  const { etablissement, unite } = hasPlaces && users[0] ? users[0] : {};
  const places = withStored(
    establishments.map((entry) => entry.etablissement),
    etablissement,
  );
  const chosen = findPlace(places, readOwn(etablissement, 'externalId'));
  const units = withStored(establishments.find((entry) => entry.etablissement === chosen)?.unites ?? [], unite);

  return (
    <View>
      {!state.isReadOnly && !(picking.isUnique && users.length > 0) && (
        <Button text={TITLE} of={label} disabled={!hasConnection} onPress={open} />
      )}
      {unreadable ? <PickedRow lines={[unreadable]} onDelete={remove(0)} /> : null}
      {users.map((user, index) => (
        <PickedRow
          key={index}
          lines={[joinNames(user.firstname, user.lastname), user.profession, user.specialite]}
          onDelete={remove(index)}
        />
      ))}
      <PlacePicker
        label={`${label} : établissement`}
        placeholder=" - Sélectionner l'établissement - "
        places={places}
        chosen={chosen}
        isReadOnly={state.isReadOnly}
        onChoose={(id) => changeFirst({ etablissement: findPlace(places, id), unite: id === '' ? undefined : {} })}
      />
      <PlacePicker
        label={`${label} : unité`}
        placeholder=" - Sélectionner l'unité - "
        places={units}
        chosen={findPlace(units, readOwn(unite, 'externalId'))}
        isReadOnly={state.isReadOnly}
        onChoose={(id) => changeFirst({ unite: findPlace(units, id) })}
      />
      {users.length > 0 && Boolean(field.read('@displaySendMailBtn')) && (
        <MailNotification key={users.map((user) => asText(user.id)).join()} users={users} of={label} />
      )}
      <OfflineNote />
      {isOpen && (
        <PickerScreen title={TITLE} onClose={close}>
          {isFromCircle ? (
            <SearchModalUserPickerLdapHabilitation picking={picking} />
          ) : (
            <SearchModalUserPickerLdap picking={picking} loadEstablishments={hasPlaces ? load : undefined} />
          )}
        </PickerScreen>
      )}
    </View>
  );
}

/** The establishments of a professional. They are kept by user, so that a late answer isn't shown for another one. */
function useEstablishments(userId: string | undefined) {
  const call = useCall();
  const hasConnection = useHasConnection();
  const [known, setKnown] = useState<ReadonlyMap<string | undefined, ProfessionnelEstablishment[]>>(new Map());

  const load = (id: string) =>
    call('AdminService_GetProfessionnelHabilitationForUser', id).then((answer) =>
      setKnown((current) => new Map(current).set(id, mapProfessionnelEstablishment(answer))),
    );

  const restore = useEffectEvent((id: string) => {
    if (!known.has(id))
      load(id).catch((error: unknown) => TreviaCommunicator.logError('UserPickerLdapRN - establishments', error));
  });
  useEffect(() => {
    if (userId && hasConnection) restore(userId);
  }, [userId, hasConnection]);

  return { establishments: known.get(userId) ?? [], load };
}

interface PlacePickerProps {
  label: string;
  placeholder: string;
  places: Place[];
  chosen?: Place;
  isReadOnly: boolean;
  onChoose: (externalId: string | number) => void;
}

function PlacePicker({ places, chosen, isReadOnly, onChoose, ...texts }: PlacePickerProps) {
  const styles = useStyles();
  if (places.length === 0) return null;
  return (
    <TreviaPicker
      {...texts}
      canSelectPlaceholder
      listItem={places.map((place) => ({ Label: asText(place.label) ?? '', Value: asText(place.externalId) ?? '' }))}
      selectedValue={asText(chosen?.externalId) ?? ''}
      returnSelected={onChoose}
      enabled={!isReadOnly}
      style={styles.treviaListPickerRN}
    />
  );
}
