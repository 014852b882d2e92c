/*
 * Draws the title of a section, with a warning when its results were cut off. The title of the
 * professionals can open an explanation, and that of the groups carries a button to create one.
 * Title and explanation are chosen together, according to whether a secure mail is being written.
 */
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import {
  _isMSS,
  _isMSSMessages,
  annuairePPDetailMessage,
  annuairePPDetailMSSMessage,
  annuairePPDetailMSSTitle,
  annuairePPDetailTitle,
  isShowAnnuairePPDetail,
} from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { NOUVEAU_MSS, type WorkflowType } from '@/core/workflowTypes';
import { alert } from '@/platform/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { MAX_RESULTS_RECHERCHE_PS, type Section } from './sections.rules';

interface SectionHeaderProps {
  section: Section;
  isAtLimit: boolean;
  workflowCurrentName?: WorkflowType;
}

/**
 * The number comes from the same constant that the section rules export, so the text follows when
 * the limit changes.
 */
const LIMIT = `Il y a plus de ${MAX_RESULTS_RECHERCHE_PS} résultats disponibles. Merci d'affiner votre recherche.`;

const createGroupe = () => NavigationService.push({ name: 'UserGroupEdit', params: {} });

export function SectionHeader({ section, isAtLimit, workflowCurrentName }: SectionHeaderProps) {
  // Either switch is enough, but the workflow must also be a secure mail; in other workflows the
  // usual title and explanation are used.
  const isMail = useCommonSelector(() => _isMSS() || _isMSSMessages()) && workflowCurrentName === NOUVEAU_MSS;
  const [annuaire, explanation] = isMail
    ? [annuairePPDetailMSSTitle, annuairePPDetailMSSMessage]
    : [annuairePPDetailTitle, annuairePPDetailMessage];
  // The record needs an entry for each value of `Section`, so the type checker reports a section
  // that was added without a title.
  const name = { professionnels: annuaire, services: 'Services', groupes: 'Groupes' }[section];
  // Built once because both branches below show it, inside a button or inside a plain view.
  const title = (
    <Text role="heading" style={styles.title}>
      {name.toUpperCase()}
    </Text>
  );

  // The professionals get the pressable title only when their explanation is enabled; otherwise
  // they fall into the second branch and show a plain title. The button for a new group sits
  // beside the title there, so it is not nested in another pressable element.
  return (
    <View style={styles.header}>
      {isAtLimit && <Text style={styles.limit}>{LIMIT}</Text>}
      {section === 'professionnels' && isShowAnnuairePPDetail ? (
        <Touchable label={`À propos : ${annuaire}`} onPress={() => alert(annuaire, explanation)} style={styles.line}>
          {title}
          <Glyph name="question-circle" size={15} color={TEXT_GREY} />
        </Touchable>
      ) : (
        <View style={styles.line}>
          {title}
          {section === 'groupes' && (
            <Touchable label="Créer un groupe" onPress={createGroupe} style={styles.create}>
              <Glyph name="user-plus" size={18} color={COLORS.PRIMARY_COLOR} />
            </Touchable>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 12 },
  limit: { paddingTop: 10, fontWeight: 'bold', textAlign: 'center', color: '#d00000' },
  line: { ...row, alignItems: 'center', gap: 6, minHeight: TOUCH_SIZE },
  title: { flexShrink: 1, fontSize: 13, fontWeight: 'bold', fontStyle: 'italic', color: TEXT_GREY },
  create: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
