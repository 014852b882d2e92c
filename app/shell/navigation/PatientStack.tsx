import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';

import { CustomNavigationBar } from '../../messagerie/home/CustomNavigationBar';
import { SelectableListScreen } from '../../ui/list/SelectableListScreen';
import { PlaceholderScreen } from '../PlaceholderScreen';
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
  sendData?: () => void;
  goBackFunction?: () => void;
  validateOnPressItem?: boolean;
}

const published =
  (options: (parameters: Published) => StackNavigationOptions) =>
  ({ route }: { route: { params?: object } }) =>
    options((route.params ?? {}) as Published);

const validate = ({ sendData }: Published) => <HeaderGlyph name="check" label="Valider" onPress={sendData} />;

export function PatientStack() {
  return (
    <Stack.Navigator screenOptions={{ ...standardHeader(' '), headerTitleAlign: 'left' }}>
      <Stack.Screen
        name="PatientsList"
        getComponent={() => PlaceholderScreen}
        options={{ headerTitle: () => <CustomNavigationBar tab="patients" /> }}
      />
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
