/*
 * Shows cards, tab menus, banners and a floating menu with made-up content. The tab menus and the
 * floating menu are given state by their sample: the tabs receive an index and its setter, and the
 * menu's actions write their own text into a line above it. The banners and the card are fixed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { type Tab, TabMenuComponent } from '@/ui/tabs/TabMenuComponent';
import { VignettePs } from '@/ui/cards/VignettePs';
import { FABComponent } from '@/ui/fab/FABComponent';
import { IconPsActifComponent } from '@/ui/icons/IconPsActifComponent';
import type { Samples } from './Samples';

/**
 * Computed once when the module loads: 24 × 3600 × 1000 = 86,400,000 ms before that moment, so the
 * last connection stays recent whenever the page is opened.
 */
const YESTERDAY = new Date(Date.now() - 24 * 3600 * 1000).toISOString();

function Cards() {
  return (
    <CardItemComponent style={{ flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10 }}>
      <IconPsActifComponent user={{ Enabled: true, LastConnection: YESTERDAY }} />
      <VignettePs lastName="Varnel" firstName="Odile" backgroundColor={COLORS.PRIMARY_DARKER3_COLOR} />
      <Text>Odile Varnel</Text>
    </CardItemComponent>
  );
}

const FEW: Tab[] = [
  { name: 'Identité', icon: 'user' },
  { name: 'Notes', icon: 'sticky-note', quantity: 3 },
  { name: 'Documents', icon: 'file-medical', quantity: 12 },
];
/**
 * Extends the short list to six tabs, and ends with one that has neither icon nor quantity, as
 * both are optional.
 */
const MANY: Tab[] = [
  ...FEW,
  { name: 'Cercle', icon: 'users' },
  { name: 'Agenda', icon: 'calendar' },
  { name: 'Tâches' },
];

/**
 * Two long names without icons: on a window 320 pixels wide the second has to be scrolled into
 * view, which the kit's test checks.
 */
const NAMED: Tab[] = [{ name: 'Habilitations dossier' }, { name: 'Habilitations modules' }];

/**
 * Each menu has its own index, so choosing a tab in one leaves the others alone. The second starts
 * at 1, which selects `Notes`, to show a start other than the first tab.
 */
function Tabs() {
  const [few, setFew] = useState(0);
  const [many, setMany] = useState(1);
  const [named, setNamed] = useState(0);
  return (
    <View style={{ gap: 8 }}>
      <TabMenuComponent tabsList={FEW} index={few} setIndex={setFew} />
      <TabMenuComponent tabsList={MANY} index={many} setIndex={setMany} />
      <TabMenuComponent tabsList={NAMED} index={named} setIndex={setNamed} />
    </View>
  );
}

function Banners() {
  return (
    <View style={{ gap: 6 }}>
      <InfoBlocComponent type={TypeInfoBloc.INFO} text="Ce patient suit un parcours coordonné." />
      <InfoBlocComponent type={TypeInfoBloc.SUCCESS} text="Identité vérifiée." />
      <InfoBlocComponent type={TypeInfoBloc.WARNING} text="Identité à vérifier." />
      <InfoBlocComponent type={TypeInfoBloc.DANGER} text="Le dossier est clos." />
    </View>
  );
}

function Dials() {
  const [done, setDone] = useState('rien');
  // The same text labels the button and is recorded when it is pressed. The last button gets no
  // `iconName`, so the menu is also shown with a long label and no icon.
  const action = (text: string) => ({ text, onPressFunction: () => setDone(text) });
  return (
    <View style={{ height: 320, overflow: 'hidden' }}>
      <Text>{`Dernière action : ${done}`}</Text>
      <FABComponent
        buttons={[
          { ...action('Ajouter une note'), iconName: 'sticky-note' },
          { ...action('Ajouter un document'), iconName: 'file-medical' },
          action('Inviter un professionnel dans le cercle de soins'),
        ]}
      />
    </View>
  );
}

/**
 * Items are named after the component they show. `VignettePs` and `IconPsActifComponent` have no
 * entry of their own and appear inside the card.
 */
export const CARDS: Samples = {
  title: 'Cartes',
  items: {
    CardItemComponent: Cards,
    TabMenuComponent: Tabs,
    InfoBlocComponent: Banners,
    FABComponent: Dials,
  },
};
