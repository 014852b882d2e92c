import { type ReactElement, useEffect } from 'react';

import {
  _isInvitationColleagueAbsentAnnuaireEnable,
  _isMSSMessages,
  _isShowGroupSection,
  isShowOneSectionSollicitation,
} from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import {
  EQUIPE_RESSOURCE,
  isSollicitation,
  NOUVEAU_MSS,
  TELE_EXPERTISE,
  type WorkflowType,
} from '@/core/workflowTypes';
import { List } from '@/ui/list/List';
import type { ListStatus } from '@/ui/list/ListState';
import type { ListesPs } from '../lists/listes.rules';
import {
  setGroupesExtendedList,
  setProfessionnelsExtendedList,
  setServicesExtendedList,
} from '../lists/professionnelsSlice';
import type { TabKey } from './picker.types';
import { SectionFooter } from './SectionFooter';
import { SectionHeader } from './SectionHeader';
import { getFilledSections, getItems, type Item, type Row, type Section } from './sections.rules';

interface ListeProps {
  /** The lists; null while the tab has none. */
  data: ListesPs | null;
  tabLabel: TabKey;
  workflowCurrentName?: WorkflowType;
  renderItem: (row: Row) => ReactElement;
  status: ListStatus;
  emptyText: string;
  onRetry: () => void;
}

const SET_UNFOLDED = {
  professionnels: setProfessionnelsExtendedList,
  services: setServicesExtendedList,
  groupes: setGroupesExtendedList,
};

/**
 * The section that a request doesn't need, in editions where experts are always persons and resource teams services.
 */
const UNUSED: Partial<Record<WorkflowType, Section>> = isShowOneSectionSollicitation
  ? { [TELE_EXPERTISE]: 'services', [EQUIPE_RESSOURCE]: 'professionnels' }
  : {};

/** A list of the directory: persons, services and, among the favourites, groups. */
export function ListeProfessionnelsAndServices(props: ListeProps) {
  const { data, tabLabel, workflowCurrentName: type, renderItem, status, emptyText, onRetry } = props;
  const dispatch = useCommonDispatch();
  const unfolded = {
    professionnels: useCommonSelector(({ professionnels }) => professionnels.professionnelsExtended),
    services: useCommonSelector(({ professionnels }) => professionnels.servicesExtended),
    groupes: useCommonSelector(({ professionnels }) => professionnels.groupesExtended),
  };
  const hasGroupes = useCommonSelector(_isShowGroupSection);
  const offersInvitation = useCommonSelector(
    ({ search }) =>
      tabLabel === 'listeSearch' &&
      search.showColleagueInvitation &&
      _isInvitationColleagueAbsentAnnuaireEnable() &&
      !(_isMSSMessages() && type === NOUVEAU_MSS),
  );

  const filled = data ? getFilledSections(data, hasGroupes) : [];
  const alone = filled.length === 1 ? filled[0] : undefined;
  const mustUnfold = alone && !unfolded[alone] ? alone : undefined;
  useEffect(() => {
    if (alone) dispatch(SET_UNFOLDED[alone](true));
  }, [alone, dispatch]);

  const sections: Section[] = ['professionnels', 'services'];
  if (hasGroupes && tabLabel === 'listeFavoris' && !isSollicitation(type)) sections.push('groupes');
  // A section that stands alone has no button to unfold it: it is always open.
  const shown = mustUnfold ? { ...unfolded, [mustUnfold]: true } : unfolded;
  const items = data ? getItems(data, { sections, bare: type && UNUSED[type], filled, unfolded: shown }) : [];

  const draw = (item: Item) => {
    if (item.kind === 'header') {
      return <SectionHeader section={item.section} isAtLimit={item.isAtLimit} workflowCurrentName={type} />;
    }
    if (item.kind === 'footer') {
      const { section, isEmpty, canFold } = item;
      return (
        <SectionFooter
          section={section}
          isEmpty={isEmpty}
          isUnfolded={unfolded[section]}
          onFold={canFold ? () => dispatch(SET_UNFOLDED[section](!unfolded[section])) : undefined}
          offersInvitation={offersInvitation && section === 'professionnels'}
        />
      );
    }
    return renderItem(item);
  };

  return (
    <List
      items={items}
      getKey={({ key }) => key}
      getKind={({ kind }) => kind}
      renderItem={draw}
      status={status}
      texts={{ empty: emptyText }}
      onRetry={onRetry}
    />
  );
}
