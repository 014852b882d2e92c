import { useRef, useState } from 'react';

import { useVisit } from '@/core/useVisit';
import type { Visit } from '@/core/visit';
import { keyboard } from '@/platform/keyboard';
import { logError } from '@/platform/log';
import type { SearchCriteria } from './criterias';
import type { ListStatus } from './ListState';
import type { SelectableElement } from './selection';

/** Called with the criterion itself when there is exactly one, else with the list of criteria. */
export type SearchFunction<Element> = (criterias: never) => Promise<Element[] | null | void> | Element[] | null | void;

interface Search<Element> {
  listToDisplay: readonly Element[];
  searchFunction?: SearchFunction<Element>;
  searchCriterias: readonly SearchCriteria[];
  /** Called just before a new list is shown. */
  onFound: () => void;
}

async function ask<Element>(
  visit: Visit,
  searchFunction: SearchFunction<Element>,
  criterias: readonly SearchCriteria[],
) {
  const call = searchFunction as (criterias: unknown) => ReturnType<SearchFunction<Element>>;
  const question = async () => call(criterias.length === 1 ? criterias[0] : criterias);
  try {
    const answer = await visit.ask('search', question());
    return answer && { found: answer.value || [] };
  } catch (error) {
    logError('selectableList.search', error);
    return 'failed';
  }
}

/** Holds the shown list and runs the search that replaces it. */
export function useSearch<Element extends SelectableElement>(settings: Search<Element>) {
  const { listToDisplay, searchFunction, searchCriterias, onFound } = settings;
  const visit = useVisit();
  const entered = useRef(searchCriterias);
  const [shown, setShown] = useState({ elements: listToDisplay, number: 0 });
  const [status, setStatus] = useState<ListStatus>('ready');
  const [isExpanded, setIsExpanded] = useState(false);

  const search = async () => {
    if (!searchFunction) return;
    setStatus('loading');
    setIsExpanded(false);
    keyboard.dismiss();
    const answer = await ask(visit, searchFunction, entered.current);
    if (!answer) return;
    if (answer === 'failed') {
      setStatus('failed');
      return;
    }
    onFound();
    setShown(({ number }) => ({ elements: answer.found, number: number + 1 }));
    setStatus('ready');
  };

  return {
    shown,
    status,
    search: () => void search(),
    isExpanded,
    setIsExpanded,
    setCriterias: (criterias: SearchCriteria[]) => {
      entered.current = criterias;
    },
  };
}
