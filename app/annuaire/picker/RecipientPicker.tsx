/*
 * Puts together the search form, the tabs, the chosen recipients and the button that ends the
 * step. Everything about the recipients goes through the host's props, whereas the search and the
 * entry whose email is being edited come from the store. Rows in the tabs toggle a recipient; the
 * search form and the email editor receive `addDestinataire` directly.
 */
import { Text, View } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { isSollicitation } from '@/core/workflowTypes';
import { Touchable } from '@/ui/buttons/Touchable';
import { appStyles } from '@/ui/styles/appStyles';
import { SearchPS } from '../search/SearchPS';
import { EditMailPS } from './EditMailPS';
import { OngletsPS } from './OngletsPS';
import type { ChosenPs, PickerHost } from './picker.types';
import { PSSelected } from './PSSelected';
import { usePickerVisit } from './usePickerVisit';

interface RecipientPickerProps<Chosen extends ChosenPs> extends PickerHost<Chosen> {
  /** Called by "VALIDER". A request has no such button, because its expert is chosen in his row. */
  onValidate: () => void;
}

/** A whole screen for choosing recipients. It loads the search settings and the lists by itself. */
export function RecipientPicker<Chosen extends ChosenPs>({ onValidate, ...host }: RecipientPickerProps<Chosen>) {
  const { workflowCurrentName, selectedPS, addDestinataire, removeDestinataire } = host;
  // The editor is shown for as long as the store holds an entry here. It comes last in the tree,
  // after the other parts of the screen.
  const psToEditEmail = useCommonSelector(({ search }) => search.psToEditEmail);
  usePickerVisit(workflowCurrentName);

  // The band of recipients is unmounted when the last one is removed, so its count starts from 0
  // again with the next choice.
  return (
    <View style={appStyles.container}>
      <SearchPS workflowType={workflowCurrentName} addDestinataire={addDestinataire} />
      <OngletsPS {...host} />
      {!isSollicitation(workflowCurrentName) && (
        <>
          {selectedPS.length > 0 && <PSSelected selected={selectedPS} removeDestinataire={removeDestinataire} />}
          <Touchable label="VALIDER" activeOpacity={0.7} onPress={() => onValidate()} style={appStyles.btnEndStep}>
            <Text style={appStyles.textEndStep}>VALIDER</Text>
          </Touchable>
        </>
      )}
      {psToEditEmail && <EditMailPS ps={psToEditEmail} addDestinataire={addDestinataire} />}
    </View>
  );
}
