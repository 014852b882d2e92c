import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getFormLabel } from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { Touchable } from '@/ui/buttons/Touchable';
import { DateTimePickerComponent } from '@/ui/dates/DateTimePickerComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { LoadedList } from '@/ui/load/LoadedList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { BLACK, BORDER_GREY, fill, PALE_GREY, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { getGlyph } from '../patient/getGlyph';
import type { MedicalTheme } from '../services/MedicalThemesService.types';
import type { StepType } from '../services/StepTypeService.types';
import { useNewForm } from './useNewForm';

const LATEST_DATE = new Date(2100, 0, 1);
const TEXTS = { empty: "Il n'y a rien à afficher." };

export function AddFormScreen(props: ScreenProps<'AddForm'>) {
  const draft = useNewForm(props);
  const { load, chosen, chooseTheme } = draft;

  return (
    <View style={styles.screen}>
      <Text role="heading" style={styles.title}>
        Thème médical
      </Text>
      <LoadedList
        load={load}
        items={load.value?.themes ?? []}
        getKey={({ Id }) => String(Id)}
        texts={TEXTS}
        renderItem={(theme) => (
          <View style={styles.item}>
            <ThemeRow theme={theme} onPress={() => chooseTheme(theme)} />
            {chosen && isSameId(chosen.theme.Id, theme.Id) && <Panel type={chosen.type} draft={draft} />}
          </View>
        )}
      />
    </View>
  );
}

function ThemeRow({ theme, onPress }: { theme: MedicalTheme; onPress: () => void }) {
  return (
    <Touchable label={theme.Label ?? ''} onPress={onPress} style={styles.theme}>
      <Glyph
        name={getGlyph(theme.Icon || theme.IconLabel)}
        solid
        size={25}
        color={theme.Color || TEXT_GREY}
        style={styles.icon}
      />
      <Text style={[fill, styles.text]}>{theme.Label}</Text>
      <Glyph name="chevron-right" size={18} color={COLORS.PRIMARY_COLOR} />
    </Touchable>
  );
}

function Panel({ type, draft }: { type: StepType; draft: ReturnType<typeof useNewForm> }) {
  const { effectiveDate, setEffectiveDate, structures, structureId, setStructure } = draft;
  return (
    <View style={styles.panel}>
      <Text style={[styles.text, styles.chosen]}>{`${getFormLabel()} : ${type.Label ?? ''}`}</Text>
      <View style={styles.date}>
        <Text style={styles.text}>Date effective</Text>
        <DateTimePickerComponent
          label="Date effective"
          value={effectiveDate}
          maxDate={LATEST_DATE}
          onChange={setEffectiveDate}
        />
      </View>
      {type.IsStructureMandatory && (
        <PickerComponent
          label="Structure"
          placeholder="Structure *"
          width="100%"
          listItem={structures.value}
          selectedValue={structureId}
          returnSelected={setStructure}
        />
      )}
      {type.IsStructureMandatory && structures.status === 'failed' && (
        <RetryNotice text="Vos structures n’ont pas pu être chargées." onRetry={structures.reload} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  title: { padding: 12, fontSize: 16, fontWeight: 'bold', color: BLACK, backgroundColor: PALE_GREY },
  item: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_GREY },
  theme: { ...row, alignItems: 'center', gap: 12, padding: 15 },
  icon: { width: 32, textAlign: 'center' },
  text: { fontSize: 16, color: BLACK },
  panel: { gap: 10, padding: 15, backgroundColor: PALE_GREY },
  chosen: { fontWeight: 'bold' },
  date: { ...row, flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
});
