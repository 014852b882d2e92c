import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ParamsOf } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import type { GlyphName } from '../icons/Glyph';
import { fill, WHITE } from '../styles/shared';
import type { SearchCriteria } from './criterias';
import { List } from './List';
import { ListState } from './ListState';
import { SearchPanel } from './SearchPanel';
import { SelectableListeLineComponent } from './SelectableListeLineComponent';
import { isSelected, press, type SelectableElement } from './selection';
import { type SearchFunction, useSearch } from './useSearch';

/** The parameters of the route that opens this screen. */
export interface SelectableListParameters<Element extends SelectableElement = SelectableElement> {
  title?: string;
  listToDisplay?: readonly Element[];
  alreadySelectedList?: readonly Element[];
  validateFunction: (chosen: Element[]) => void;
  searchFunction?: SearchFunction<Element>;
  search?: boolean;
  searchCriterias?: readonly SearchCriteria[];
  multiselect?: boolean;
  canSendEmptyList?: boolean;
  /** Choosing an element sends it at once, without a further button. */
  validateOnPressItem?: boolean;
  leftIcon?: (element: Element) => ReactNode;
  rightIcon?: GlyphName;
  openedRender?: (element: Element) => ReactNode;
  /** Called by the header's back arrow in place of going back. */
  goBack?: () => void;
}

interface SelectableListScreenProps {
  route: { params?: object };
  navigation: { goBack: () => void; setParams: (parameters: object) => void };
}

const TEXTS = {
  loading: 'Recherche en cours…',
  failed: 'La recherche n’a pas pu aboutir.',
  empty: "Il n'y a rien à afficher.",
};

export function SelectableListScreen({ route, navigation }: SelectableListScreenProps) {
  const parameters = route.params as ParamsOf<'SelectableList'>;
  const { alreadySelectedList = [], searchCriterias = [], multiselect = false } = parameters;
  const { leftIcon, rightIcon, openedRender, searchFunction } = parameters;

  const [selection, setSelection] = useState([...alreadySelectedList]);
  const isSent = useRef(false);
  const { shown, status, search, isExpanded, setIsExpanded, setCriterias } = useSearch({
    listToDisplay: parameters.listToDisplay ?? [],
    searchFunction,
    searchCriterias,
    // A new search starts again from the former single choice.
    onFound: () => parameters.search && !multiselect && setSelection([...alreadySelectedList]),
  });
  // The elements that were ticked when the list came stay in sight, also once a tick is taken away. Those that a search
  // hasn't found or that are no longer offered could otherwise not be deselected, and would be sent unseen.
  const [ticked, setTicked] = useState({ number: shown.number, elements: selection });
  if (ticked.number !== shown.number) setTicked({ number: shown.number, elements: selection });
  const elements = [...ticked.elements.filter((element) => !isSelected(shown.elements, element)), ...shown.elements];
  const hasFoundNobody = status === 'ready' && shown.number > 0 && shown.elements.length === 0;

  const sendData = (chosen = selection) => {
    // A second touch must neither send again nor close the screen below.
    if (isSent.current) return;
    isSent.current = true;
    navigation.goBack();
    if (chosen.length > 0 || parameters.canSendEmptyList) parameters.validateFunction(chosen);
  };

  const changeSelection = (element: SelectableElement) => {
    const chosen = press(selection, element, multiselect);
    setSelection(chosen);
    if (parameters.validateOnPressItem && isSelected(chosen, element)) sendData(chosen);
  };

  useHeaderActions(
    { route: { params: parameters }, navigation },
    { sendData, goBackFunction: () => (parameters.goBack ?? navigation.goBack)() },
  );

  return (
    <View style={styles.screen}>
      {parameters.search && (
        <SearchPanel
          searchCriterias={searchCriterias}
          onChange={setCriterias}
          isExpanded={isExpanded}
          setIsExpanded={setIsExpanded}
          isBusy={status === 'loading'}
          onSearch={search}
        />
      )}
      <List
        // A new key for each new list: it starts at its top, with all lines closed.
        key={shown.number}
        items={elements}
        getKey={(_, index) => String(index)}
        renderItem={(item, index) => (
          <SelectableListeLineComponent
            item={{ item, index }}
            isSelected={isSelected(selection, item)}
            changeSelection={() => changeSelection(item)}
            multiselect={multiselect}
            leftIcon={leftIcon}
            rightIcon={rightIcon}
            openedRender={openedRender}
          />
        )}
        status={status}
        texts={TEXTS}
        footer={hasFoundNobody && elements.length > 0 ? <ListState status={status} texts={TEXTS} /> : null}
        onRefresh={searchFunction && search}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
});
