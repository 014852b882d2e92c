import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { Delegant } from '@/core/store/userConnectionInfosSlice';
import { Touchable } from '@/ui/buttons/Touchable';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { Picture } from '@/ui/icons/Picture';
import { TEXT_GREY } from '@/ui/styles/shared';
import { sharesMessages } from '../boites/infoPs';
import { isMailType } from '../workflow/workflow.rules';
import { setAuteur } from '../workflow/workflowSlice';
import { blockStyles } from './blockStyles';
import { useWorkflow } from './useWorkflow';

/** Chooses the account in whose name the message is sent. */
export function ChoixDelegantNewConv() {
  const dispatch = useCommonDispatch();
  const delegants = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.listeDelegants);
  const own = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const auteur = useWorkflow('auteur');
  const isMail = isMailType(useWorkflow('type'));
  const [isOpen, setIsOpen] = useState(false);
  if (!auteur) return null;

  const name = delegants.find(({ idTechPs }) => isSameId(idTechPs, auteur))?.libelle ?? '';
  const isRefused = (delegant: Delegant) => (isMail && !delegant.emailMSS) || !sharesMessages(delegant, own);
  const sorted = [...delegants].sort((one, other) => (one.libelle ?? '').localeCompare(other.libelle));

  return (
    <>
      <Touchable
        label={`De : ${name}`}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={blockStyles.line}
      >
        <Text style={blockStyles.name}>De : </Text>
        <Text numberOfLines={1} style={blockStyles.value}>
          {name}
        </Text>
        <Glyph name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={TEXT_GREY} />
      </Touchable>
      {isOpen && (
        <View role="radiogroup">
          <View style={blockStyles.line}>
            <Picture name="icon-delegant-reception.png" size={20} />
            <Text style={[blockStyles.value, styles.title]}>Envoyer au nom de :</Text>
          </View>
          {sorted.map((delegant) => (
            <Choice
              key={delegant.idTechPs}
              role="radio"
              label={delegant.libelle}
              isOn={isSameId(delegant.idTechPs, auteur)}
              disabled={isRefused(delegant)}
              onPress={() => {
                dispatch(setAuteur({ auteur: delegant.idTechPs }));
                setIsOpen(false);
              }}
              style={[blockStyles.line, styles.entry]}
            >
              <Text style={[blockStyles.value, isRefused(delegant) && styles.refused]}>{delegant.libelle}</Text>
            </Choice>
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: { fontWeight: 'bold' },
  entry: { paddingLeft: 38 },
  refused: { textDecorationLine: 'line-through', opacity: 0.5 },
});
