/*
 * Draws the bar above the news: a switch between the news and the liaison notebook, then one box
 * per group of filters. It keeps no state, so a press only calls back, and the new look comes with
 * the next props.
 */
import { StyleSheet, Switch, Text, View } from 'react-native';

import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { FilterGroup } from './newsFilters.rules';

interface NewsFilterProps {
  isNotebook: boolean;
  setIsNotebook: (isNotebook: boolean) => void;
  /**
   * The groups come with their selected entries already marked, and Title serves as the React key,
   * so two groups can't share one.
   */
  filters: readonly FilterGroup[];
  /**
   * Expected to turn a filter on or off by its id, as the same call is made in both cases.
   */
  toggleFilter: (id: number) => void;
}

export function NewsFilterComponent({ isNotebook, setIsNotebook, filters, toggleFilter }: NewsFilterProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.box}>
        <View style={styles.controls}>
          <Switch
            accessibilityLabel="Cahier de liaison"
            trackColor={{ false: 'grey', true: 'green' }}
            value={isNotebook}
            onValueChange={setIsNotebook}
          />
        </View>
        <Text style={styles.title}>{isNotebook ? 'Cahier de liaison' : "Fil d'actualités"}</Text>
      </View>
      {filters.map(({ Title, Filters }) => (
        <View key={Title} style={styles.box}>
          <View style={styles.controls}>
            {Filters.map(({ id, label, icon, color, selected }) => (
              <Choice
                key={id}
                role="checkbox"
                label={label}
                isOn={selected}
                onPress={() => toggleFilter(id)}
                style={styles.entry}
              >
                <Glyph name={icon} solid size={22} color={color} style={!selected && styles.dimmed} />
              </Choice>
            ))}
          </View>
          <Text style={styles.title}>{Title}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * An entry has the full touch size but may shrink, which keeps a long group inside its box on a
 * narrow screen.
 */
const styles = StyleSheet.create({
  bar: { ...row, paddingBottom: 6, borderBottomWidth: 1, borderBottomColor: BORDER_GREY, backgroundColor: WHITE },
  box: { ...fill, paddingHorizontal: 3 },
  controls: { ...row, ...middle, height: TOUCH_SIZE },
  entry: { ...middle, flexShrink: 1, width: TOUCH_SIZE, height: TOUCH_SIZE },
  dimmed: { opacity: 0.3 },
  title: { fontSize: 13, textAlign: 'center', color: BLACK },
});
