import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { type ComponentProps, useState } from 'react';
import { Text, View } from 'react-native';

import { isNimbra } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { pickFromDirectory } from '@/nimbra/directory/pickFromDirectory';
import {
  ProfessionCriteria,
  ProfessionSpecialitePickerComponent,
} from '@/nimbra/directory/ProfessionSpecialitePickerComponent';
import { UserGroupUserListLineComponent } from '@/nimbra/directory/UserGroupUserListLineComponent';
import { instance } from '@/nimbra/services/coordinationClient';
import type { User } from '@/nimbra/user/user.types';
import { check, RouteStack, type RouteTable } from '@/shell/navigation/routeTable';
import { standardHeader } from '@/shell/navigation/standardHeader';
import { registerCriteriaFields } from '@/ui/list/criteriaFields';
import { SelectableListScreen } from '@/ui/list/SelectableListScreen';
import { useSubmit } from '@/ui/submit/useSubmit';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

type PickerProps = ComponentProps<typeof ProfessionSpecialitePickerComponent>;

const SITE = { NomSite: 'Cabinet du Vallon', Address1: '3 rue des Saules', City: 'Bourg-Vermeil' };
const PEOPLE = [
  { Id: 501, FullName: 'Aline Vermillet', ProfessionLabel: 'Infirmier', professionId: '2' },
  {
    Id: 502,
    FullName: 'Basile Ostraval',
    ProfessionLabel: 'Médecin',
    professionId: '1',
    Adresses: [{ ...SITE, IsPrincipalAddress: true }, { City: 'Trévanne' }],
  },
];
const RESEAU = { Id: 503, FullName: 'Réseau du Vallon', IsPersonneMorale: true, UserAddresses: [SITE] };

/** The kit's page has no server: this small directory answers instead, by the last part of a request's path. */
const ANSWERS: Record<string, (query: URLSearchParams, body: string) => unknown> = {
  GetAllProfessions: () => [
    { IdProfession: 1, Nom: 'Médecin' },
    { IdProfession: 2, Nom: 'Infirmier' },
  ],
  GetAllSpecialites: () => [{ IdSpecialite: 11, Nom: 'Cardiologie', IdProfession: 1 }],
  GetAllCategoriesByType: (query) => [query.get('type') === '1' ? 'Clinique' : 'Soins de suite'],
  GetActiveUsers: () => [RESEAU],
  SearchProfessionnelsAsUsersByCriterias: (query) =>
    PEOPLE.filter(({ professionId }) => ['', professionId].includes(query.get('professionId') ?? '')),
  SearchStructuresAsUsersByCriterias: () => [{ ...RESEAU, StructureType: 'StructureId', HasRelations: true }],
  PickUser: (_, body) => JSON.parse(body),
  PickPersonneMorale: () => RESEAU,
};

function answerHere(): void {
  registerCriteriaFields({ pickerProSpe: ProfessionCriteria });
  instance.defaults.adapter = async (config) => {
    const { pathname, searchParams } = new URL(config.url ?? '');
    const data = ANSWERS[pathname.replace(/^.*\//, '')](searchParams, String(config.data));
    return { data, status: 200, statusText: '', headers: {}, config };
  };
}

function Members() {
  const [members, setMembers] = useState<User[]>([]);
  const [metier, setMetier] = useState<Parameters<PickerProps['setValue']>>([null, null, null, null]);
  const [ProfessionId, SpecialityId, ProfessionLabel, SpecialityLabel] = metier;
  const { submit } = useSubmit();
  const add = (among: 'professionnels' | 'structures') =>
    pickFromDirectory({
      among,
      isLeftOut: (entry) => members.some(({ Id }) => Id === entry.Id),
      onChosen: (pick) => submit({ name: 'add', send: pick, onDone: (users) => setMembers([...members, ...users]) }),
    });

  return (
    <View>
      <Trigger label="Ajouter un professionnel" onPress={() => add('professionnels')} />
      <Trigger label="Ajouter une structure" onPress={() => add('structures')} />
      {members.map((member) => (
        <UserGroupUserListLineComponent
          key={member.Id}
          user={member}
          removeFromUserGroup={(user) => setMembers(members.filter((one) => one !== user))}
        />
      ))}
      <ProfessionSpecialitePickerComponent
        {...{ ProfessionId, SpecialityId, ProfessionLabel, SpecialityLabel }}
        includeOtherOption
        valid={Boolean(ProfessionId)}
        setValue={(...values) => setMetier(values)}
      />
      <Text>{`Métier : ${metier.join(' / ')}`}</Text>
    </View>
  );
}

const ROUTES: RouteTable = {
  UserGroups: { screen: () => Members, title: 'Membres' },
  SelectableList: { screen: () => SelectableListScreen, title: 'Recherche', buttons: [check('sendData')] },
};

function Directory() {
  const [isOpen, setIsOpen] = useState(false);
  if (!isNimbra) return <Text>Dans les éditions qui ont des dossiers : /?edition=KESTRAL</Text>;
  const open = () => {
    answerHere();
    setIsOpen(true);
  };
  if (!isOpen) return <Trigger label="Ouvrir l’annuaire" onPress={open} />;
  return (
    <View style={{ height: 560 }}>
      <NavigationIndependentTree>
        <NavigationContainer ref={(container) => NavigationService.setTopLevelNavigator(container)}>
          <RouteStack routes={ROUTES} screenOptions={standardHeader()} />
        </NavigationContainer>
      </NavigationIndependentTree>
    </View>
  );
}

export const DIRECTORY: Samples = { title: 'Annuaire de la coordination', items: { pickFromDirectory: Directory } };
