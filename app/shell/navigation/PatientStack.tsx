import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { store } from '@/core/store/storeReference';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { NotFoundScreen } from '@/nimbra/patient/NotFoundScreen';
import { SelectableListScreen } from '@/ui/list/SelectableListScreen';
import { PlaceholderScreen } from '../PlaceholderScreen';
import { PlaceholderTabScreen } from '../PlaceholderTabScreen';
import {
  createConversationStack,
  createMSSStack,
  fileActiveScreenStack,
  moduleRecherchePSStack,
} from './creationRoutes';
import { HeaderGlyph } from './HeaderGlyph';
import { standardHeader } from './standardHeader';

const Stack = createStackNavigator();

/** A screen publishes what its header's buttons do in its own route parameters. */
interface Published {
  title?: string;
  patientName?: string;
  sendData?: () => void;
  goBackFunction?: () => void;
  validateOnPressItem?: boolean;
}

const published =
  (options: (parameters: Published) => StackNavigationOptions) =>
  ({ route }: { route: { params?: object } }) =>
    options((route.params ?? {}) as Published);

const validate = ({ sendData }: Published) => <HeaderGlyph name="check" label="Valider" onPress={sendData} />;

/** A screen that was opened from another tab leads back there, not to the list of patients below it. */
const returnToSelectedTab = {
  beforeRemove({ data }: { data: { action: { type: string } } }) {
    if (data.action.type !== 'GO_BACK' && data.action.type !== 'POP') return;
    setTimeout(() => {
      if (NavigationService.getCurrentRoute() !== 'PatientsList') return;
      NavigationService.navigate(store.getState().globalStatus.selectedMainTabRoute);
    });
  },
};

export function PatientStack() {
  return (
    <Stack.Navigator
      screenOptions={{ ...standardHeader(' '), headerTitleAlign: 'left' }}
      screenListeners={returnToSelectedTab}
    >
      <Stack.Screen
        name="PatientsList"
        getComponent={() => PlaceholderTabScreen}
        options={{ headerTitle: () => <CustomNavigationBar tab="patients" /> }}
      />
      <Stack.Screen
        name="DetailPatient"
        getComponent={() => PlaceholderScreen}
        options={published(({ patientName }) => ({ title: patientName }))}
      />
      <Stack.Screen
        name="FormDisplay"
        getComponent={() => PlaceholderScreen}
        options={() => ({ title: getFormLabel() })}
      />
      <Stack.Screen
        name="UserGroupEdit"
        getComponent={() => PlaceholderScreen}
        options={{ title: 'Créer le groupe' }}
      />
      <Stack.Screen name="NotFound" getComponent={() => NotFoundScreen} options={{ title: 'Erreur' }} />
      <Stack.Screen
        name="CategorySelectableList"
        getComponent={() => SelectableListScreen}
        options={{ title: 'Type de document' }}
      />
      <Stack.Screen
        name="SubCategorySelectableList"
        getComponent={() => SelectableListScreen}
        options={published((parameters) => ({
          title: 'Catégorie de document',
          headerLeft: () => <HeaderGlyph name="arrow-left" label="Retour" onPress={parameters.goBackFunction} />,
          headerRight: parameters.validateOnPressItem ? undefined : () => validate(parameters),
        }))}
      />
      <Stack.Screen
        name="SelectableList"
        getComponent={() => SelectableListScreen}
        options={published((parameters) => ({
          title: parameters.title ?? 'Recherche',
          headerRight: () => validate(parameters),
        }))}
      />
      {createConversationStack(Stack)}
      {createMSSStack(Stack)}
      {moduleRecherchePSStack(Stack)}
      {fileActiveScreenStack(Stack)}
    </Stack.Navigator>
  );
}
