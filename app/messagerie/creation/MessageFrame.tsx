import { type ReactNode, useRef } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import { ChoixDelegantNewConv } from './ChoixDelegantNewConv';
import { CreationFrame } from './CreationFrame';
import { NouveauMessage } from './NouveauMessage';
import { Objet, type ObjetHandle } from './Objet';

interface MessageFrameProps {
  type: WorkflowType;
  send: () => AppThunk<unknown>;
  /** The blocks between the author and the subject. */
  children: ReactNode;
}

/** A creation screen with an author, a subject and a composer. */
export function MessageFrame({ type, send, children }: MessageFrameProps) {
  const dispatch = useCommonDispatch();
  const objet = useRef<ObjetHandle>(null);

  const submit = () => {
    objet.current?.keep();
    void dispatch(send());
  };

  return (
    <CreationFrame type={type} bottom={<NouveauMessage submitAction={submit} />}>
      <ChoixDelegantNewConv />
      {children}
      <Objet ref={objet} />
    </CreationFrame>
  );
}
