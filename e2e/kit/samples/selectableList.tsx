import { useState } from 'react';
import { Text, View } from 'react-native';

import type { SearchCriteria } from '@/ui/list/criterias';
import { SelectableListScreen, type SelectableListParameters } from '@/ui/list/SelectableListScreen';
import { ScreenLayer } from '@/ui/overlays/ScreenLayer';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

interface Person {
  Id?: number;
  FullName: string;
  Details?: string;
}

type Parameters = SelectableListParameters<Person>;

const FIRST = ['Aline', 'Basile', 'Célie', 'Doriane', 'Élouan', 'Fanchon', 'Gaspard'];
const LAST = ['Vermillet', 'Ostraval', 'Brindacier', 'Quillemont', 'Trévanne'];

/** Frozen, like the elements that come from the store. */
const PEOPLE: Person[] = Array.from({ length: 35 }, (_, index) =>
  Object.freeze({
    Id: index + 1,
    FullName: `${FIRST[index % FIRST.length]} ${LAST[index % LAST.length]}`,
    Details: index % 3 ? 'Infirmerie, Bourg-Vermeil' : undefined,
  }),
);
const ODD: Person[] = [
  Object.freeze({ FullName: 'Sans identifiant' }),
  Object.freeze({
    Id: 99,
    FullName: 'Maison de santé pluriprofessionnelle des Trois Collines et du Vallon de Bourg-Vermeil',
  }),
];

const wait = (duration: number) => new Promise((resolve) => setTimeout(resolve, duration));
const find = (text: unknown) => PEOPLE.filter(({ FullName }) => FullName.toLowerCase().includes(String(text ?? '')));

/** Answers after two seconds. A search for "z" is answered later, one for "x" fails. */
async function search(criterias: SearchCriteria | SearchCriteria[]) {
  const { data } = Array.isArray(criterias) ? criterias[0] : criterias;
  await wait(data === 'z' ? 5000 : 2000);
  if (data === 'x') throw new Error('Recherche refusée');
  return find(data);
}

const CRITERIAS: SearchCriteria[] = [
  { type: 'input', value: 'nom', placeholder: "Rechercher via l'annuaire" },
  { type: 'switch', value: 'includeEstablishment', label: 'Inclure les établissements', data: true },
  {
    type: 'picker',
    value: 'structure',
    placeholder: 'Structure de coordination',
    list: [{ Value: 1, Label: 'Réseau du Vallon' }],
    show: 'includeEstablishment',
  },
];

const LISTS: Record<string, Partial<Parameters>> = {
  'Plusieurs personnes': { listToDisplay: [...ODD, ...PEOPLE], multiselect: true, canSendEmptyList: true },
  'Une personne': { listToDisplay: PEOPLE },
  'Un type, choisi en touchant': { listToDisplay: PEOPLE, validateOnPressItem: true, rightIcon: 'chevron-right' },
  'Un critère': { search: true, searchCriterias: CRITERIAS.slice(0, 1), searchFunction: search },
  'Trois critères': {
    search: true,
    searchCriterias: CRITERIAS,
    searchFunction: search,
    multiselect: true,
    openedRender: ({ FullName }) => <Text>{`Adresse de ${FullName}`}</Text>,
  },
};

interface Published {
  sendData?: () => void;
  goBackFunction?: () => void;
}

function Lists() {
  const [opened, setOpened] = useState<Parameters>();
  const [published, setPublished] = useState<Published>({});
  const [chosen, setChosen] = useState<Person[]>([]);
  const close = () => setOpened(undefined);
  const [navigation] = useState({ goBack: close, setParams: setPublished });

  return (
    <>
      {Object.entries(LISTS).map(([name, list]) => (
        <Trigger
          key={name}
          label={name}
          onPress={() => setOpened({ ...list, alreadySelectedList: chosen, validateFunction: setChosen })}
        />
      ))}
      <Text>{`Choix : ${chosen.map(({ FullName }) => FullName).join(', ') || 'aucun'}`}</Text>
      {opened && (
        <ScreenLayer label="Recherche" onClose={close}>
          <View style={{ flexDirection: 'row', justifyContent: 'space-between', backgroundColor: 'white' }}>
            <Trigger label="Retour" onPress={() => published.goBackFunction?.()} />
            <Trigger label="Valider" onPress={() => published.sendData?.()} />
          </View>
          <SelectableListScreen route={{ params: opened }} navigation={navigation} />
        </ScreenLayer>
      )}
    </>
  );
}

export const SELECTABLE_LIST: Samples = { title: 'Liste de choix', items: { SelectableListScreen: Lists } };
