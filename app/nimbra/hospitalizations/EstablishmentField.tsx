import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import {
  getOrganisationLabel,
  isDANTEL,
  isExternalStructureInSearch,
  isLocalStructureInSearch,
} from '@/core/config/featureSwitchboard';
import { answered, serverMessageOr } from '@/core/answers';
import type { Id } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { WideButton } from '@/ui/buttons/WideButton';
import { Glyph } from '@/ui/icons/Glyph';
import { readText, type SearchCriteria } from '@/ui/list/criterias';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { BLACK, fill, middle, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { InfosPsComponent } from '../directory/InfosPsComponent';
import { getStructureCriterias } from '../directory/pickFromDirectory';
import { type OrganizationHit, OrganizationsHelper } from '../organization/OrganizationsHelper';
import { AnnuaireService } from '../services/AnnuaireService';
import type { FreeOrganization } from '../services/HabilitationService.types';
import { OrganizationService } from '../services/OrganizationService';
import type { Sparse } from '../services/sparse.types';
import type { User } from '../user/user.types';

type LocalHit = User & Sparse<{ City: string; Zip: string; Mobile: string }>;

interface EstablishmentFieldProps {
  organization: FreeOrganization | null;
  /** The stored stay that is edited. */
  stayId?: Id;
  onChange: (organization: FreeOrganization | null) => void;
}

const annuaire = new AnnuaireService();
const NOTHING_MORE = <Text>Aucune information à afficher</Text>;

async function createFromLocal({ City, FullName, Mobile, Zip }: LocalHit) {
  const answer = await new OrganizationService().CreateOrUpdateFreeOrganization({
    City: City ?? '',
    Label: FullName ?? '',
    Phone: Mobile ?? '',
    ZipCode: Zip ?? '',
    Address: null,
    ExternalId: null,
    FunctionalId: null,
    ShortLabel: null,
    ExternalType: '',
    Finess: '',
    Responsable: '',
    Siren: '',
    Siret: '',
  });
  return answer.data;
}

/** Chooses the establishment of a stay: from the platform's organisations, from the directory, or typed by hand. */
export function EstablishmentField({ organization, stayId, onChange }: EstablishmentFieldProps) {
  const hasLocal = useCommonSelector(isLocalStructureInSearch) && !isDANTEL;
  const hasDirectory = useCommonSelector(isExternalStructureInSearch) && !isDANTEL;
  const { submit } = useSubmit();
  const word = getOrganisationLabel();

  const take = (ask: () => Promise<FreeOrganization | null>, created?: LocalHit) =>
    void submit({
      name: 'pickEstablishment',
      creates: created && String(created.Id),
      savesNothing: !created,
      send: async () => (await ask()) || undefined,
      failure: serverMessageOr('L’établissement n’a pas pu être choisi. Veuillez réessayer.'),
      onDone: onChange,
    });

  const searchLocally = () =>
    openSelectableList<LocalHit>({
      search: true,
      searchCriterias: [{ type: 'input', value: 'nom', placeholder: `Nom de la ${word}` }],
      searchFunction: (criteria: SearchCriteria) =>
        annuaire.PickUserByDisplayNames({ query: readText(criteria), isPersonneMorale: true }),
      openedRender: (hit) =>
        hit.Adresses?.length || hit.HasRelations ? <InfosPsComponent dataSearch={hit} /> : NOTHING_MORE,
      validateFunction: ([hit]) => take(() => createFromLocal(hit), hit),
    });

  const searchDirectory = () =>
    openSelectableList<OrganizationHit>({
      search: true,
      searchCriterias: getStructureCriterias(),
      searchFunction: async (criterias: SearchCriteria[]) =>
        answered(await new OrganizationsHelper().searchStructuresAsOrganizationsByCriterias(criterias)),
      openedRender: (hit) => (hit.FullAddress ? <InfosPsComponent dataSearch={hit} /> : NOTHING_MORE),
      validateFunction: ([hit]) => take(() => annuaire.PickOrganization(hit)),
    });

  const enterManually = () =>
    NavigationService.push({
      name: 'AddManuallyOrganization',
      params: { mode: 'HOSPITALIZATIONS', organization, stayId, setOrga: onChange },
    });

  return (
    <View style={styles.field}>
      <Text style={styles.title}>Etablissement / Service *</Text>
      {organization ? (
        <View style={styles.line}>
          <Text style={styles.label}>{organization.Label}</Text>
          {!organization.ExternalId && (
            <Touchable label="Modifier l’établissement" onPress={enterManually} style={styles.icon}>
              <Glyph name="edit" size={22} color={COLORS.PRIMARY_COLOR} />
            </Touchable>
          )}
          <Touchable label="Retirer l’établissement" onPress={() => onChange(null)} style={styles.icon}>
            <Glyph name="times" size={22} color={COLORS.DANGER_COLOR} />
          </Touchable>
        </View>
      ) : (
        <>
          {hasLocal && <WideButton icon="plus" text={`${word} Locale`} onPress={searchLocally} />}
          {hasDirectory && <WideButton icon="plus" text={`${word} annuaire`} onPress={searchDirectory} />}
          <WideButton icon="plus" text={`${word} manuelle`} onPress={enterManually} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 10, marginVertical: 5, marginHorizontal: 15 },
  title: { fontWeight: 'bold' },
  line: { ...row, alignItems: 'center' },
  label: { ...fill, fontSize: 18, color: BLACK },
  icon: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
