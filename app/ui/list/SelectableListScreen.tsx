import { type ReactNode, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import type { ParamsOf } from '@/core/navigation/routes';
import { useHeaderActions } from '@/core/navigation/useHeaderActions';
import { Touchable } from '../buttons/Touchable';
import type { GlyphName } from '../icons/Glyph';
import { BLACK, fill, middle, TOUCH_SIZE, WHITE } from '../styles/shared';
import type { SearchCriteria } from './criterias';
import { SearchPanel } from './SearchPanel';
import { SearchSpinner } from './SearchSpinner';
import { SelectableListeLineComponent } from './SelectableListeLineComponent';
import { isSelected, press, type SelectableElement } from './selection';
import { type SearchFunction, useSearch } from './useSearch';

/** What a caller gives to the route that shows the list. */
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
  /** Choosing an element validates at once. */
  validateOnPressItem?: boolean;
  leftIcon?: (element: Element) => ReactNode;
  rightIcon?: GlyphName;
  openedRender?: (element: Element) => ReactNode;
  /** What the header's back arrow does in place of going back. */
  goBack?: () => void;
}

interface SelectableListScreenProps {
  route: { params?: object };
  navigation: { goBack: () => void; setParams: (parameters: object) => void };
}

export function SelectableListScreen({ route, navigation }: SelectableListScreenProps) {
  const parameters = route.params as ParamsOf<'SelectableList'>;
  const { alreadySelectedList = [], searchCriterias = [], multiselect = false } = parameters;
  const { leftIcon, rightIcon, openedRender, searchFunction } = parameters;

  const [selection, setSelection] = useState([...alreadySelectedList]);
  const isSent = useRef(false);
  const { shown, isBusy, hasFailed, search, isExpanded, setIsExpanded, setCriterias } = useSearch({
    listToDisplay: parameters.listToDisplay ?? [],
    searchFunction,
    searchCriterias,
    onFound: () => setSelection([...alreadySelectedList]),
  });

  const sendData = (chosen = selection) => {
    // A second touch must not send again, nor leave the screen underneath.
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
          isBusy={isBusy}
          onSearch={search}
        />
      )}
      {hasFailed && (
        <View role="alert" style={styles.failure}>
          <Text style={styles.message}>La recherche a échoué.</Text>
          <Touchable label="Réessayer" onPress={search} style={styles.retry}>
            <Text style={styles.retryText}>Réessayer</Text>
          </Touchable>
        </View>
      )}
      <FlatList
        // Another list starts at its top, with all its lines closed.
        key={shown.number}
        data={shown.elements}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => (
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
        ListEmptyComponent={
          isBusy ? <SearchSpinner /> : <Text style={styles.empty}>{hasFailed ? '' : "Il n'y a rien à afficher."}</Text>
        }
        refreshing={isBusy}
        onRefresh={searchFunction && search}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        style={fill}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  empty: { margin: '10%', textAlign: 'center', color: BLACK },
  failure: { ...middle, padding: 10 },
  message: { color: BLACK },
  retry: {
    ...middle,
    minHeight: TOUCH_SIZE,
    marginTop: 10,
    paddingHorizontal: 20,
    backgroundColor: COLORS.PRIMARY_COLOR,
  },
  retryText: { color: WHITE },
});
