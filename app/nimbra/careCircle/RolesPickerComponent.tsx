import { useEffect, useEffectEvent, useRef } from 'react';

import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { SubListRow } from '@/ui/cards/SubListRow';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { HabilitationService } from '../services/HabilitationService';
import type { Habilitation, HabilitationRole } from '../services/HabilitationService.types';
import { UserService } from '../services/UserService';
import { isTaken, refuseTakenRoles } from './circle.rules';

interface RolesPickerProps {
  /** The other entries of the care circle, because a role can have only one holder. */
  habilitations: readonly Habilitation[];
  list: readonly HabilitationRole[];
  /** Also gets the default roles of the user, which nobody has chosen. */
  setValue: (roles: HabilitationRole[], isChosen: boolean) => void;
  disabled?: boolean;
  /** The user whose roles are offered; without one, all roles are. */
  chosenPsId?: Id | null;
  /** Whether the entry is still being read: a colleague may have given it a role, so the default ones wait. */
  isReading?: boolean;
}

async function getRoles(userId: Id | null | undefined) {
  if (!userId) return { offered: (await new HabilitationService().GetHabilitationRoles()).data, defaults: [] };
  const service = new UserService();
  const [{ data: offered }, { data: ids }] = await Promise.all([
    service.GetPatientHabilitationsForUser(userId),
    service.GetDefaultPatientRoleAssociationIdsByUserId(userId),
  ]);
  return { offered, defaults: offered.filter(({ Id }) => ids.some((id) => isSameId(id, Id))) };
}

export function RolesPickerComponent(props: RolesPickerProps) {
  const { habilitations, list, setValue, disabled, chosenPsId, isReading } = props;
  const load = useLoad({ name: 'getRoles', ask: () => getRoles(chosenPsId), subject: chosenPsId, isEdited: true });
  const roles = load.value;
  const hasChosen = useRef(false);

  const applyDefaults = useEffectEvent((defaults: HabilitationRole[]) => {
    if (hasChosen.current || list.length > 0) return;
    setValue(
      defaults.filter((role) => !isTaken(role, habilitations)),
      false,
    );
  });
  useEffect(() => {
    if (!isReading && roles?.defaults.length) applyDefaults(roles.defaults);
  }, [roles, isReading]);

  const accept = (chosen: HabilitationRole[]) => {
    const refusal = refuseTakenRoles(chosen, list, habilitations);
    if (refusal) return showToast(refusal);
    hasChosen.current = true;
    setValue(chosen, true);
  };

  return (
    <>
      <SubListRow
        title="Rôle(s) associé(s)"
        names={list.map(({ Libelle }) => Libelle)}
        disabled={disabled || !roles}
        onPress={() =>
          openSelectableList({
            title: 'Rôle(s) associé(s)',
            listToDisplay: roles?.offered,
            alreadySelectedList: list,
            multiselect: true,
            canSendEmptyList: true,
            validateFunction: accept,
          })
        }
      />
      {!roles && (load.status === 'failed' || load.isOffline) && (
        <RetryNotice text="Les rôles n’ont pas pu être chargés." onRetry={load.reload} />
      )}
    </>
  );
}
