import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import {
  _isMailUserToComplete,
  _isMSSMessages,
  _moduleRechercheExpertRessource,
} from '@/core/config/featureSwitchboard';
import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import {
  EQUIPE_RESSOURCE,
  isSollicitation,
  NOUVEAU_MSS,
  NOUVELLE_CONVERSATION,
  TELE_EXPERTISE,
  type WorkflowType,
} from '@/core/workflowTypes';
import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { BLACK, BORDER_GREY, fill, middle, PALE_GREY, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { getNameLine, type Personne } from '../lists/listes.rules';
import { getIdTechPs } from '../presence/presence.rules';
import { setSearchIdTech } from '../search/searchSlice';
import { usePresence, VignettePsOnline } from '../vignette/VignettePsOnline';
import { DemanderExpertiseEquipeRessource, type TypeDemande } from './DemanderExpertiseEquipeRessource';
import { DetailPS } from './DetailPS';
import { getPlaceLine, isGreyed, REFUSAL } from './entry.rules';
import { IconFavori } from './IconFavori';
import { IconProfessionnels } from './IconProfessionnels';

interface VueProfessionnelProps {
  ps: Personne;
  workflowCurrentName?: WorkflowType;
  ajoutConvExitante: boolean;
  PSSelected: boolean;
  /** Selects or deselects the entry. */
  selectPS: () => void;
  /** Starts a request to the entry. */
  onDemande?: (type: TypeDemande) => void;
  /** Whether the entry was chosen among the suggestions: its panel for requests is then open at first. */
  isSearched?: boolean;
  /** Shown at the end of the row. */
  renderChildren?: ReactNode;
}

const DEMANDES = {
  [TELE_EXPERTISE]: { icon: 'help', label: 'Téléexpertise' },
  [EQUIPE_RESSOURCE]: { icon: 'group-work', label: 'Équipe ressource' },
} as const;
const NARROW = 30;

const getDemandes = ({ teleExpert, equipeResource }: Personne) =>
  ([teleExpert && TELE_EXPERTISE, equipeResource && EQUIPE_RESSOURCE] as const).filter((type) => !!type);

/** A professional or a service in a list. */
export function VueProfessionnelAndService(props: VueProfessionnelProps) {
  const { ps, workflowCurrentName: workflowType, ajoutConvExitante, PSSelected, selectPS, isSearched } = props;
  const dispatch = useCommonDispatch();
  const needsAddress = useCommonSelector(_isMailUserToComplete);
  const isMail = useCommonSelector(_isMSSMessages) && workflowType === NOUVEAU_MSS;
  const marksExperts = useCommonSelector(_moduleRechercheExpertRessource) && workflowType === NOUVELLE_CONVERSATION;
  const isRefused = useCommonSelector(({ search }) =>
    [ps.idExercice, getIdTechPs(ps)].some((id) => isSameId(id, search.psCannotBeAddedId)),
  );
  const [panel, setPanel] = useState(isSearched ? getDemandes(ps).at(-1) : undefined);
  const [isDetailShown, setIsDetailShown] = useState(false);

  useEffect(() => {
    if (isSearched) dispatch(setSearchIdTech(false));
  }, [dispatch, isSearched]);

  const name = getNameLine(ps);
  const presence = usePresence(ps);
  const place = getPlaceLine(ps);
  const otherPlaces = (ps.activityAdresses?.length ?? 0) - 1;
  const greyed = isGreyed(ps, { workflowType, ajoutConvExitante, needsAddress }) && styles.greyed;
  const demandes = marksExperts || isSollicitation(workflowType) ? getDemandes(ps) : [];
  const mainDemande = demandes.at(-1);
  const togglePanel = (type: TypeDemande) => setPanel(panel === type ? undefined : type);
  const showDetail = () => setIsDetailShown(true);

  return (
    <View style={styles.entry}>
      <View style={styles.line}>
        <Touchable label={[`Fiche de ${name}`, presence]} onPress={showDetail} style={styles.avatar}>
          <VignettePsOnline ps={ps} withInitial={false} />
        </Touchable>
        <Touchable
          label={[name, place, ps.dematerialisation && 'sans courrier papier']}
          onPress={() => (mainDemande ? togglePanel(mainDemande) : selectPS())}
          style={styles.texts}
        >
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.name, greyed]}>
              {name}
            </Text>
            {ps.dematerialisation && <IconProfessionnels name="iconNoPaper" />}
          </View>
          <Text numberOfLines={1} style={[styles.place, greyed]}>
            {place}
          </Text>
        </Touchable>
        {otherPlaces > 0 && (
          <Touchable
            label={`Autres adresses de ${name} : ${otherPlaces}`}
            drawnSize={NARROW}
            onPress={showDetail}
            style={styles.narrow}
          >
            <Text style={[styles.place, greyed]}>+ {otherPlaces}</Text>
          </Touchable>
        )}
        {demandes.map((type) => (
          <Touchable
            key={type}
            label={`${DEMANDES[type].label} : ${name}`}
            aria-expanded={panel === type}
            drawnSize={NARROW}
            onPress={() => togglePanel(type)}
            style={styles.narrow}
          >
            <MaterialGlyph name={DEMANDES[type].icon} size={20} color={COLORS.SOLLICITATION_COLOR} />
          </Touchable>
        ))}
        {!isMail && <IconFavori ps={ps} />}
        {props.renderChildren}
      </View>
      {panel && (
        <DemanderExpertiseEquipeRessource
          typeWorkflow={panel}
          workflowCurrentName={workflowType}
          ps={ps}
          selectPS={selectPS}
          psSelected={PSSelected}
          onDemande={() => props.onDemande?.(panel)}
        />
      )}
      {needsAddress && isRefused && <Text style={styles.refusal}>{REFUSAL}</Text>}
      {isDetailShown && <DetailPS ps={ps} closeAction={() => setIsDetailShown(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_GREY },
  line: { ...row, alignItems: 'center' },
  avatar: { ...middle, width: 52, height: 56 },
  texts: { ...fill, justifyContent: 'center', gap: 2, minHeight: 56 },
  name: { flexShrink: 1, marginRight: 4, fontSize: 15, color: BLACK },
  place: { fontSize: 13, fontStyle: 'italic', color: TEXT_GREY },
  greyed: { color: '#a8a8a8' },
  narrow: { ...middle, minWidth: NARROW, height: TOUCH_SIZE },
  refusal: { padding: 10, textAlign: 'center', color: BLACK, backgroundColor: PALE_GREY },
});
