import { type ReactNode, useEffect, useState } from 'react';

interface Props {
  children: ReactNode;
}

/** Lets what stands around it appear first: its children are drawn in the next moment. */
export function OnceDrawn({ children }: Props) {
  const [isDrawn, setIsDrawn] = useState(false);

  useEffect(() => {
    const frame = requestAnimationFrame(() => setTimeout(() => setIsDrawn(true)));
    return () => cancelAnimationFrame(frame);
  }, []);

  return isDrawn ? children : null;
}
