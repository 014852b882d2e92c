import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type Id, isSameId } from '@/core/ids';
import { InputComponent } from '@/ui/fields/InputComponent';
import type { CriteriaFieldProps } from '@/ui/list/criteriaFields';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { AnnuaireService } from '../services/AnnuaireService';
import type { MetierCriteria } from '../services/annuaireSearches';
import { OTHER } from './person.rules';

interface Metier {
  ProfessionId: Id | null;
  SpecialityId: Id | null;
  ProfessionLabel: string | null;
  SpecialityLabel: string | null;
}

interface PickerProps extends Partial<Metier> {
  includeOtherOption?: boolean;
  valid?: boolean;
  setValue: (
    professionId: Id | null,
    specialityId: Id | null,
    professionLabel: string | null,
    specialityLabel: string | null,
  ) => void;
}

const NO_SPECIALITY = { SpecialityId: null, SpecialityLabel: null };

async function getNomenclatures() {
  const service = new AnnuaireService();
  const [professions, specialites] = await Promise.all([service.GetAllProfessions(), service.GetAllSpecialites()]);
  return {
    professions: professions.map(({ Nom, IdProfession }) => ({ Label: Nom, Value: IdProfession })),
    specialites: specialites.map(({ Nom, IdSpecialite, IdProfession }) => ({
      Label: Nom,
      Value: IdSpecialite,
      IdProfession,
    })),
  };
}

/** Chooses a profession, then one of its specialities. */
export function ProfessionSpecialitePickerComponent(props: PickerProps) {
  const { includeOtherOption, valid, setValue } = props;
  const { value: lists, status, reload } = useLoad({ name: 'getProfessions', ask: getNomenclatures, isQuiet: true });
  const { ProfessionId = null, SpecialityId = null, ProfessionLabel = null, SpecialityLabel = null } = props;

  const change = (changes: Partial<Metier>) => {
    const changed = { ProfessionId, SpecialityId, ProfessionLabel, SpecialityLabel, ...changes };
    setValue(changed.ProfessionId, changed.SpecialityId, changed.ProfessionLabel, changed.SpecialityLabel);
  };

  const other = includeOtherOption ? [{ Label: 'Autre (Préciser)', Value: OTHER }] : [];
  const isOtherProfession = isSameId(ProfessionId, OTHER);
  const isProfessionKnown = isOtherProfession ? Boolean(ProfessionLabel) : Boolean(ProfessionId);
  const ofProfession = lists?.specialites.filter(({ IdProfession }) => isSameId(IdProfession, ProfessionId)) ?? [];
  const specialites = isProfessionKnown ? [...ofProfession, ...other] : [];

  return (
    <View>
      {status === 'failed' && !lists && (
        <RetryNotice text="Les professions n’ont pas pu être chargées." onRetry={reload} />
      )}
      <PickerComponent
        label="Profession"
        placeholder="Profession"
        listItem={[...(lists?.professions ?? []), ...other]}
        selectedValue={ProfessionId}
        returnSelected={(id) => change({ ProfessionId: id || null, ProfessionLabel: null, ...NO_SPECIALITY })}
        canSelectPlaceholder
        touchableArrow
        width="95%"
      />
      {valid === false && <Text style={styles.error}>Veuillez selectionnez une profession.</Text>}
      {isOtherProfession && (
        <InputComponent
          title="Préciser la profession"
          value={ProfessionLabel}
          onChange={(text) => change({ ProfessionLabel: text, ...(!text && NO_SPECIALITY) })}
        />
      )}
      {specialites.length > 0 && (
        <PickerComponent
          label="Specialité"
          placeholder="Specialité"
          listItem={specialites}
          selectedValue={SpecialityId}
          returnSelected={(id) => change({ SpecialityId: id || null, SpecialityLabel: null })}
          canSelectPlaceholder
          touchableArrow
          width="95%"
        />
      )}
      {isSameId(SpecialityId, OTHER) && (
        <InputComponent
          title="Préciser la spécialité"
          value={SpecialityLabel}
          onChange={(text) => change({ SpecialityLabel: text })}
        />
      )}
    </View>
  );
}

/** The field for the search criterion "pickerProSpe". */
export function ProfessionCriteria({ criteria, onChange }: CriteriaFieldProps) {
  const chosen = criteria.data as MetierCriteria | undefined;
  return (
    <View style={styles.criteria}>
      <ProfessionSpecialitePickerComponent
        ProfessionId={chosen?.professionId}
        SpecialityId={chosen?.specialityId}
        setValue={(professionId, specialityId) => onChange({ professionId, specialityId })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  error: { marginHorizontal: 10, color: COLORS.DANGER_COLOR },
  criteria: { alignSelf: 'center', width: '95%' },
});
