import { type Ref, useImperativeHandle, useState } from 'react';
import { TextInput } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { useDelayed } from '@/core/useDelayed';
import { TEXT_GREY } from '@/ui/styles/shared';
import { updateWorkflowField } from '../workflow/workflowActions';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { blockStyles } from './blockStyles';
import { useWorkflow } from './useWorkflow';

export interface ObjetHandle {
  /** Stores at once a subject that waits for a pause in the typing. */
  keep: () => void;
}

/** The field for the subject. It shows the stored subject, except while typed letters wait to be stored. */
export function Objet({ ref }: { ref: Ref<ObjetHandle> }) {
  const dispatch = useCommonDispatch();
  const type = useWorkflow('type');
  const objet = useWorkflow('objet') ?? '';
  const isSending = useWorkflow('sendStatus') === 'pending';
  // The subject gets the focus first, unless the message already has a text, as an answer does.
  const isBlank = useCommonSelector((state) => !workflowSelectors.current(state).message);
  const [hasFirstFocus] = useState(isBlank);
  const [typed, setTyped] = useState<string | null>(null);
  const { delay, flush } = useDelayed();
  useImperativeHandle(ref, () => ({ keep: flush }));

  const take = (text: string) => {
    setTyped(text);
    delay(() => {
      dispatch(updateWorkflowField.simple(type, 'objet', text));
      setTyped(null);
    });
  };

  return (
    <TextInput
      accessibilityLabel="Objet"
      placeholder={type === 'create-mss' ? 'Objet' : 'Objet *'}
      placeholderTextColor={TEXT_GREY}
      autoFocus={hasFirstFocus}
      editable={!isSending}
      value={typed ?? objet}
      onChangeText={take}
      onBlur={flush}
      style={[blockStyles.line, blockStyles.typed]}
    />
  );
}
