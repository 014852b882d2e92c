import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import type { OwnId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { createVisit, type Visit } from '@/core/visit';

/**
 * Loads the user's settings when their screen opens, and closes the screen if that fails. Until it gives a value,
 * nothing may be changed or saved: the values in the store are older, or defaults.
 */
export function useOpeningRead<Value>(read: (idTechPs: OwnId, visit: Visit) => Promise<Value>): Value | undefined {
  const navigation = useNavigation();
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const [value, setValue] = useState<Value>();

  const load = useEffectEvent((id: OwnId, visit: Visit) =>
    visit.ask('settings', read(id, visit)).then(
      (answer) => answer && setValue(answer.value),
      // The action has already shown the reason.
      () => navigation.isFocused() && navigation.goBack(),
    ),
  );
  useEffect(() => {
    if (!idTechPs) return undefined;
    const visit = createVisit();
    void load(idTechPs, visit);
    return visit.end;
  }, [idTechPs]);

  return value;
}
