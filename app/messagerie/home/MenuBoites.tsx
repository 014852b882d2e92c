import { useState } from 'react';
import { View } from 'react-native';

import type { Boite } from '@/core/conversationTypes';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { ChoixPsBoite } from './ChoixPsBoite';
import { BoiteMessagerie } from './BoiteMessagerie';
import { boitesSelector } from '../boites/boites';
import { changePsBoite, openBoite } from '../boites/boitesActions';
import { canReadBoiteSelector } from '../boites/messagerieSelectors';

function goToPreferences() {
  NavigationService.navigate('Preferences');
  NavigationService.closeDrawer();
}

/** The drawer's menu for choosing an account's inbox and a box in it. */
export function MenuBoites() {
  const dispatch = useCommonDispatch();
  const boites = useCommonSelector(boitesSelector);
  const { idTechPs, listeDelegants } = useCommonSelector((state) => state.userConnectionInfos);
  const canRead = useCommonSelector(canReadBoiteSelector);
  const nbConvNonLus = useCommonSelector(({ messagerie }) => messagerie.nbConvNonLus);
  const selectedBoite = useCommonSelector(({ messagerie }) => messagerie.selectedBoite);
  const idTechPsCible = useCommonSelector(({ messagerie }) => messagerie.idTechPsCible);
  const selectedMainTabRoute = useCommonSelector(({ globalStatus }) => globalStatus.selectedMainTabRoute);
  const [extended, setExtended] = useState<string[]>([]);

  const extend = ({ name }: Boite) =>
    setExtended((names) => (names.includes(name) ? names.filter((other) => other !== name) : [...names, name]));
  const select = (boite: Boite) => {
    if (boite.sousBoites) extend(boite);
    dispatch(openBoite(boite));
  };

  if (!idTechPs || selectedMainTabRoute !== 'MessagerieTab') return null;
  return (
    <View>
      <ChoixPsBoite
        listeDelegants={listeDelegants}
        idTechPsCible={idTechPsCible}
        idTechPsCo={idTechPs}
        libelleAll="Toutes les boîtes"
        selectedMainTabRoute={selectedMainTabRoute}
        onSelect={(id) => dispatch(changePsBoite(id))}
      />
      {canRead &&
        boites.map((boite) => (
          <BoiteMessagerie
            key={boite.name}
            boite={boite}
            selectedBoiteName={selectedBoite.name}
            nbNonLus={boite.menu ? nbConvNonLus[boite.menu] : undefined}
            isExtended={extended.includes(boite.name)}
            onSelect={select}
            onExtendSousBoiteOpened={extend}
            onGoToPreferencesScreen={goToPreferences}
          />
        ))}
    </View>
  );
}
