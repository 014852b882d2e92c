import { useEffect, useState } from 'react';

import { createVisit, type Visit } from './visit';

function createMountedVisit() {
  let isMounted = true;
  const mount = () => {
    isMounted = true;
    return () => {
      isMounted = false;
    };
  };
  return { visit: createVisit(() => isMounted), mount };
}

/** A visit that lasts while the component is mounted. */
export function useVisit(): Visit {
  const [{ visit, mount }] = useState(createMountedVisit);
  useEffect(mount, [mount]);
  return visit;
}
