import { useEffect, useEffectEvent, useState } from 'react';
import { Text } from 'react-native';

import { asRecords, asText, isSameId, readOwn, readText, type Source } from '../../base/records';
import { TreviaCommunicator } from '../../base/TreviaCommunicator';
import { Input, TreviaPicker } from '../../look/controls';
import { useNewest, useStyles } from '../../look/hooks';
import { type SelectProps, useKit } from '../../look/kit';
import { useCall, useEngine } from '../../store/engineStore';
import { SearchPanel } from './SearchPanel';
import { CARE_CIRCLE, DIRECTORY_STRUCTURES, DIRECTORY_USERS, LOCAL_STRUCTURES, type SearchSource } from './sources';
import type { Picking } from './usePicking';

interface PanelProps {
  picking: Picking;
}

/** The choices for a criterion, loaded when its panel opens. A search is possible without them. */
function useEntries(load: () => Promise<unknown>): unknown[] {
  const askNewest = useNewest();
  const [entries, setEntries] = useState<unknown[]>([]);
  const ask = useEffectEvent(() =>
    askNewest(
      load(),
      (answer) => setEntries(Array.isArray(answer) ? answer : []),
      (error) => TreviaCommunicator.logError('SearchPanel - criteria', error),
    ),
  );
  useEffect(() => ask(), []);
  return entries;
}

interface CriterionProps {
  label: string;
  value: string;
  onChange: (value: string) => void;
}

function TextCriterion({ label, value, onChange }: CriterionProps) {
  const styles = useStyles();
  return (
    <Input
      label={label}
      placeholder={label}
      autoCorrect={false}
      value={value}
      onChangeText={onChange}
      style={styles.textInput}
    />
  );
}

function ListCriterion({
  label,
  value,
  onChange,
  ...handed
}: CriterionProps & Pick<SelectProps, 'listItem' | 'canSelectPlaceholder'>) {
  const styles = useStyles();
  return (
    <TreviaPicker
      canSelectPlaceholder
      {...handed}
      label={label}
      placeholder={label}
      selectedValue={value}
      returnSelected={(chosen) => onChange(String(chosen))}
      style={styles.borderColorInfo}
    />
  );
}

const listNames = (names: unknown[]) =>
  names.flatMap((name) => asText(name) ?? []).map((name) => ({ Label: name, Value: name }));

const listRecords = (records: Source[], key: string) =>
  records.map((record) => ({ Label: readText(record, 'Nom') ?? '', Value: readText(record, key) ?? '' }));

export function SearchModalStructurePickerLdap({ picking }: PanelProps) {
  const { Switch } = useKit();
  const call = useCall();
  const establishments = useEntries(() => call('StructureService_GetAllCategoriesByType', 1));
  const units = useEntries(() => call('StructureService_GetAllCategoriesByType', 2));
  const { criteria, change } = picking;
  const { nom = '', villeOuCP = '', categorieETBS = '', categorieUO = '' } = criteria;
  const { includeEstablishment = true, includeUnitsAndServices = false } = criteria;

  const find = () =>
    call('StructureService_SearchStructuresAsOrganizationsByCriterias', {
      villeOuCP,
      nom,
      annuaire: '0',
      categorieETBS,
      categorieUO,
      includeUnitsAndServices,
      includeEstablishment,
    });

  return (
    <SearchPanel
      source={DIRECTORY_STRUCTURES}
      picking={picking}
      find={find}
      canSearch={Boolean(nom || villeOuCP || categorieETBS)}
    >
      <TextCriterion label="Nom de la structure" value={nom} onChange={(text) => change({ nom: text })} />
      <TextCriterion
        label="Saisir une ville ou un CP"
        value={villeOuCP}
        onChange={(text) => change({ villeOuCP: text })}
      />
      <Switch
        label="Inclure les établissements"
        value={includeEstablishment}
        onChange={(isOn) => change({ includeEstablishment: isOn })}
      />
      <Switch
        label="Inclure les unités/services"
        value={includeUnitsAndServices}
        onChange={(isOn) => change({ includeUnitsAndServices: isOn })}
      />
      <ListCriterion
        label="Catégorie d'établissement"
        listItem={listNames(establishments)}
        value={categorieETBS}
        onChange={(name) => change({ categorieETBS: name })}
      />
      {includeUnitsAndServices && (
        <ListCriterion
          label="Unité / Service de prise en charge"
          listItem={listNames(units)}
          value={categorieUO}
          onChange={(name) => change({ categorieUO: name })}
        />
      )}
    </SearchPanel>
  );
}

export function SearchModalStructurePickerLocal({ picking }: PanelProps) {
  const call = useCall();
  const { query = '' } = picking.criteria;
  const find = () => call('UserService_PickUserByDisplayNames', { isPersonneMorale: true, query });
  return (
    <SearchPanel source={LOCAL_STRUCTURES} picking={picking} find={find} canSearch={query !== ''}>
      <TextCriterion label="Nom de la structure" value={query} onChange={(text) => picking.change({ query: text })} />
    </SearchPanel>
  );
}

export function SearchModalUserPickerLdapHabilitation({ picking }: PanelProps) {
  const styles = useStyles();
  const call = useCall();
  const patientId = useEngine((state) => state.parameters.patientId);
  if (!patientId) return <Text style={styles.emptyMessage}>{"Aucun patient n'est associé à ce formulaire."}</Text>;

  const find = async () =>
    readOwn(await call('PatientHabilitationService_GetHabilitationsForPatient', patientId), 'data');
  return <SearchPanel key={patientId} source={CARE_CIRCLE} picking={picking} find={find} />;
}

interface UserPanelProps extends PanelProps {
  /** Called before a professional is chosen. If it fails, he isn't chosen. */
  loadEstablishments?: (userId: string) => Promise<void>;
}

export function SearchModalUserPickerLdap({ picking, loadEstablishments }: UserPanelProps) {
  const call = useCall();
  const professions = asRecords(useEntries(() => call('UserService_GetAllProfessions', {})));
  const allSpecialites = asRecords(useEntries(() => call('UserService_GetAllSpecialites', {})));
  const { criteria, change } = picking;
  const { nom: nomPrenom = '', villeOuCP = '', professionId = '', specialiteId = '' } = criteria;
  const specialites = allSpecialites.filter((specialite) => isSameId(specialite.IdProfession, professionId));

  const source: SearchSource = {
    ...DIRECTORY_USERS,
    pick: async (row) => {
      // A professional without an account gets his identifier only when he is chosen.
      if (row.Id) await loadEstablishments?.(String(row.Id));
      return DIRECTORY_USERS.pick(row, call);
    },
  };

  const find = () =>
    call('AnnuaireService_SearchProfessionnelsAsUsersByCriterias', {
      villeOuCP,
      nomPrenom,
      siteIdNat: '',
      professionId,
      specialiteId,
    });

  const chooseProfession = (id: string) =>
    change({ professionId: id, specialiteId: id === professionId ? specialiteId : '' });

  return (
    <SearchPanel
      source={source}
      picking={picking}
      find={find}
      canSearch={Boolean(nomPrenom || villeOuCP || professionId)}
    >
      <TextCriterion label="Saisir un nom" value={nomPrenom} onChange={(text) => change({ nom: text })} />
      <TextCriterion
        label="Saisir une ville ou un CP"
        value={villeOuCP}
        onChange={(text) => change({ villeOuCP: text })}
      />
      <ListCriterion
        label="Choisir une profession"
        listItem={listRecords(professions, 'IdProfession')}
        canSelectPlaceholder={false}
        value={professionId}
        onChange={chooseProfession}
      />
      {specialites.length > 0 && (
        <ListCriterion
          label="Choisir une spécialité"
          listItem={listRecords(specialites, 'CodeSpecialite')}
          value={specialiteId}
          onChange={(id) => change({ specialiteId: id })}
        />
      )}
    </SearchPanel>
  );
}
