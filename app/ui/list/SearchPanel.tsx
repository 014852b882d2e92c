import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { fill, middle, row, shadow, TOUCH_SIZE, WHITE } from '../styles/shared';
import { CriteriaField } from './criteriaFields';
import { enter, isShown, type SearchCriteria } from './criterias';

interface SearchPanelProps {
  /** The criteria when the panel opens. */
  searchCriterias: readonly SearchCriteria[];
  onChange: (criterias: SearchCriteria[]) => void;
  isExpanded: boolean;
  setIsExpanded: (isExpanded: boolean) => void;
  isBusy: boolean;
  onSearch: () => void;
}

const SEARCH = 'Lancer la recherche';

/** Keeps the typed criteria in its own state, so that typing doesn't draw the list again. */
export function SearchPanel(props: SearchPanelProps) {
  const { onChange, isExpanded, setIsExpanded, isBusy, onSearch } = props;
  const [criterias, setCriterias] = useState(props.searchCriterias);
  const hasSeveral = criterias.length > 1;

  const change = (position: number, data: unknown) => {
    const changed = enter(criterias, position, data);
    setCriterias(changed);
    onChange(changed);
  };

  return (
    <View style={hasSeveral && styles.band}>
      <View style={row}>
        <View style={fill}>
          {criterias.map((criteria, position) => (
            <View
              key={position}
              style={((position > 0 && !isExpanded) || !isShown(criteria, criterias)) && styles.hidden}
            >
              <CriteriaField criteria={criteria} onChange={(data) => change(position, data)} onSubmit={onSearch} />
            </View>
          ))}
        </View>
        {hasSeveral && (
          <View style={styles.side}>
            <Touchable
              label={isExpanded ? 'Moins de critères' : 'Plus de critères'}
              aria-expanded={isExpanded}
              onPress={() => setIsExpanded(!isExpanded)}
              style={styles.square}
            >
              <Glyph name={isExpanded ? 'chevron-up' : 'chevron-down'} size={18} color={WHITE} />
            </Touchable>
            {isExpanded && (
              <Touchable
                label={SEARCH}
                disabled={isBusy}
                onPress={onSearch}
                style={[styles.square, isBusy && styles.busy]}
              >
                <Glyph name="play" size={18} color={WHITE} />
              </Touchable>
            )}
          </View>
        )}
      </View>
      {!isExpanded && (
        <Touchable label={SEARCH} disabled={isBusy} onPress={onSearch} style={[styles.search, isBusy && styles.busy]}>
          <Text style={styles.text}>{SEARCH}</Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { ...shadow(1, 3, 3, 3, 3), shadowColor: '#cecece', width: '100%', backgroundColor: '#FAFAFA' },
  hidden: { display: 'none' },
  side: { marginVertical: 5, marginRight: 5, gap: 5 },
  square: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, backgroundColor: COLORS.PRIMARY_COLOR },
  search: { ...middle, minHeight: TOUCH_SIZE, margin: 10, padding: 10, backgroundColor: COLORS.PRIMARY_COLOR },
  text: { color: WHITE },
  busy: { opacity: 0.5 },
});
