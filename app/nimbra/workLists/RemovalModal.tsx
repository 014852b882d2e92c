import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { showActionSheet, showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { WideButton } from '@/ui/buttons/WideButton';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { appStyles } from '@/ui/styles/appStyles';
import { type Submission, useSubmit } from '@/ui/submit/useSubmit';
import { WorklistService } from '../services/WorklistService';
import type { WorkListProfessional } from '../services/WorklistService.types';
import { getRemovalCase, withoutMember, withRole, type WorkListMemberRemovalCase } from './workList.rules';

interface RemovalModalProps {
  member: WorkListProfessional;
  members: WorkListProfessional[];
  /** Missing for a list that isn't saved yet. */
  idWorkList?: number;
  onChange: (members: WorkListProfessional[]) => void;
  onClose: () => void;
  /** Called once the user has left the list, or deleted it. */
  onQuit: () => void;
}

const DELETION = { title: 'Voulez-vous supprimer la liste pour tous ses membres ?' };
export const NEW_OWNER_FIRST = "Veuillez d'abord sélectionner un nouveau propriétaire";
const CHOOSE_OWNER = 'Choisir un nouveau propriétaire';

const service = new WorklistService();

const nameOf = ({ Professionnel }: WorkListProfessional) => Professionnel?.FullName ?? '';

/**
 * Asks before a member is removed. Leaving or deleting the list takes effect at once, any other
 * removal when the list is saved.
 */
export function RemovalModal({ member, members, idWorkList, onChange, onClose, onQuit }: RemovalModalProps) {
  const account = useCommonSelector(getAccount);
  const { submit, isSubmitting } = useSubmit();
  const [heirId, setHeirId] = useState<Id>();
  const others = withoutMember(members, member.ProfessionalId);

  const keep = (kept: WorkListProfessional[]) => {
    onChange(kept);
    onClose();
  };
  const transfer = () => {
    const heir = others.find(({ ProfessionalId }) => isSameId(ProfessionalId, heirId));
    if (!heir) return showToast(NEW_OWNER_FIRST);
    showActionSheet('Confirmer', `Confirmez-vous le transfert de la propriété vers : ${nameOf(heir)}`, () =>
      keep(withRole(others, heir.ProfessionalId, true)),
    );
  };
  const quitButton = (
    label: string,
    success: string,
    send: (id: number) => Promise<null>,
    confirm?: Submission<null>['confirm'],
  ) => (
    <WideButton
      text={label}
      color={COLORS.DANGER_COLOR}
      disabled={isSubmitting}
      isBusy={isSubmitting}
      onPress={() =>
        idWorkList
          ? void submit({
              name: 'quitWorkList',
              confirm,
              refreshes: 'worklistRefresh',
              send: () => send(idWorkList),
              success,
              onDone: onQuit,
            })
          : onQuit()
      }
    />
  );
  const deleteButton = quitButton(
    'Supprimer la liste',
    'La liste a bien été supprimée',
    service.removeWorklist,
    others.length > 0 ? DELETION : undefined,
  );

  const subject = isSameId(member.ProfessionalId, account) ? 'Vous êtes' : `${nameOf(member)} est`;
  const cases: Record<WorkListMemberRemovalCase, [text: string, choices: ReactNode]> = {
    SELF_AS_MEMBER: [
      'Souhaitez-vous vous retirer de la liste ?',
      quitButton('Me retirer de la liste', 'Vous avez été supprimé de la liste', (id) =>
        service.removeProfessional(id, member.ProfessionalId),
      ),
    ],
    LAST_MEMBER: ['Vous êtes le dernier membre de la liste.\nSouhaitez vous supprimer la liste ?', deleteButton],
    LAST_OWNER: [
      `${subject} le dernier propriétaire de la liste.\nVous pouvez choisir un nouveau propriétaire ou supprimer la liste :`,
      <>
        <PickerComponent
          label={CHOOSE_OWNER}
          placeholder={CHOOSE_OWNER}
          listItem={others.map((other) => ({ Label: nameOf(other), Value: other.ProfessionalId }))}
          selectedValue={heirId}
          returnSelected={setHeirId}
          canSelectPlaceholder
          touchableArrow
          width="95%"
        />
        <WideButton text="Transférer la propriété" disabled={isSubmitting} onPress={transfer} />
        {deleteButton}
      </>,
    ],
    DEFAULT: [
      `Souhaitez-vous vraiment supprimer ${nameOf(member)} de la liste ?`,
      <WideButton key="remove" text="Supprimer" color={COLORS.DANGER_COLOR} onPress={() => keep(others)} />,
    ],
  };
  const [text, choices] = cases[getRemovalCase(members, member, account)];

  return (
    <ModalComponent title="Attention !" showModal closeModal={onClose}>
      <View style={styles.content}>
        <Text style={appStyles.modalText}>{text}</Text>
        {choices}
      </View>
    </ModalComponent>
  );
}

const styles = StyleSheet.create({ content: { gap: 15 } });
