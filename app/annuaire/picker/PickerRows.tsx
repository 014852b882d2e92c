/*
 * Draws the two kinds of row in a picker list, a person or service and a group, with the checkbox
 * they share. The rows hold no state: they receive whether they are selected and pass their own
 * entry back through the callbacks.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';

import type { PsGroupeSuggestion } from '@/api/professionnel.types';
import { isSollicitation, NOUVELLE_CONVERSATION, type WorkflowType } from '@/core/workflowTypes';
import { Choice } from '@/ui/checkbox/Choice';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';
import type { TypeDemande } from '../entry/DemanderExpertiseEquipeRessource';
import { SelectionMark } from '../entry/SelectionMark';
import { VueProfessionnelAndService } from '../entry/VueProfessionnelAndService';
import { getNameLine, type PsSuggestion } from '../lists/listes.rules';
import { VueGroupe } from './VueGroupe';

interface EntryRowProps {
  ps: PsSuggestion;
  workflowCurrentName?: WorkflowType;
  isCreation: boolean;
  isSelected: boolean;
  /** Whether the entry already takes part in the conversation. */
  isForced: boolean;
  isSearched: boolean;
  onToggle: (ps: PsSuggestion) => void;
  /**
   * The row adds its own entry to the type of request, so the parent can give the same function to
   * all rows. A function created anew at each render would defeat the memoisation.
   */
  onDemande: (type: TypeDemande, ps: PsSuggestion) => void;
}

/** Memoised, because the list renders all its rows at each tick. */
export const EntryRow = memo(function EntryRow(props: EntryRowProps) {
  const { ps, workflowCurrentName: type, isCreation, isSelected, isForced, isSearched, onToggle } = props;
  // These entries get no checkbox: `renderChildren` is then false. This covers each type of
  // request, and in a new conversation the entries that accept tele-expertise only.
  const isChosenInPanel = isSollicitation(type) || (ps.msContactTeleExpertiseOnly && type === NOUVELLE_CONVERSATION);
  const toggle = () => onToggle(ps);
  return (
    <VueProfessionnelAndService
      ps={ps}
      workflowCurrentName={type}
      ajoutConvExitante={!isCreation}
      PSSelected={isSelected}
      selectPS={toggle}
      onDemande={(demande) => props.onDemande(demande, ps)}
      isSearched={isSearched}
      renderChildren={
        !isChosenInPanel && (
          <CheckButton name={getNameLine(ps)} isSelected={isSelected} isForced={isForced} onPress={toggle} />
        )
      }
    />
  );
});

interface GroupeRowProps {
  groupe: PsGroupeSuggestion;
  isSelected: boolean;
  onToggle: (groupe: PsGroupeSuggestion) => void;
}

/**
 * The name of the group and its checkbox call the same toggle, so pressing either one selects or
 * deselects the whole group.
 */
export const GroupeRow = memo(function GroupeRow({ groupe, isSelected, onToggle }: GroupeRowProps) {
  return (
    <VueGroupe groupe={groupe} addGroupe={onToggle}>
      <CheckButton name={groupe.nom} isSelected={isSelected} onPress={() => onToggle(groupe)} />
    </VueGroupe>
  );
});

interface CheckButtonProps {
  name: string;
  isSelected: boolean;
  isForced?: boolean;
  onPress: () => void;
}

/**
 * A forced entry is disabled and dimmed, yet keeps its tick. Groups leave `isForced` out, so their
 * checkbox stays active.
 */
function CheckButton({ name, isSelected, isForced, onPress }: CheckButtonProps) {
  return (
    <Choice
      role="checkbox"
      label={`Sélectionner ${name}`}
      isOn={isSelected}
      disabled={isForced}
      onPress={onPress}
      style={[styles.check, isForced && styles.forced]}
    >
      <SelectionMark isSelected={isSelected} />
    </Choice>
  );
}

const styles = StyleSheet.create({
  check: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, marginRight: 4 },
  forced: { opacity: 0.45 },
});
