import { useState } from 'react';

import { type Id, isSameId } from '@/core/ids';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { useLoad } from '@/ui/load/useLoad';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { isUserAdded, type RecipientEntry, toEntry } from '../directory/members';
import { TaskService } from '../services/TaskService';
import type { PatientStepAlert } from '../services/TaskService.types';
import { UserService } from '../services/UserService';
import { createValues, findMistake, mapDataAlertEdit } from './taskForm.rules';
import { fusionTablesToElement } from './taskLists.rules';

const service = new TaskService();

/** Holds the values of a task's form, and loads the lists from which they are chosen. */
export function useTaskEditor(task: PatientStepAlert | undefined, hasPatient: boolean, receiverId?: Id) {
  const account = useCommonSelector(getAccount);
  /** The recipient whose status is edited: the account acted for, or an organisation for which it works. */
  const receiver = receiverId ?? account;
  const {
    form: entered,
    stored,
    change,
    save,
  } = useEditedRecord({
    name: 'readTask',
    given: task,
    read: async () => task && service.GetPatientStepAlertById(task.Id),
    toForm: (read?: PatientStepAlert) => (read ? mapDataAlertEdit(read, receiver) : createValues(new Date())),
    lists: { recipients: ({ UserId }) => UserId, tags: ({ DataId }) => DataId, relatedPatients: ({ Id }) => Id },
    together: [['hasReminder', 'reminderDays']],
    check: findMistake,
  });
  const [includesMe, setIncludesMe] = useState(!task);
  useUnsavedWork(() => includesMe !== !task);

  const typeCode = task?.AlertType?.Type ?? (hasPatient ? 1 : 2);
  const types = useLoad({
    name: 'getAlertTypes',
    ask: async () => (await service.GetPatientStepAlertTypesByType(typeCode)).data,
    isEdited: true,
  });
  const tags = useLoad({
    name: 'getActionList',
    ask: async () => (await service.GetPatientActionListByKey()).data,
    isEdited: true,
  });
  const me = useLoad({
    name: 'addCreatorToRecipientList',
    ask: async () => (await new UserService().GetUserById(account ?? '')).data,
    isEnabled: !task,
    isEdited: true,
  });
  const loads = task ? [types, tags] : [types, tags, me];

  const isMissing = includesMe && !isUserAdded(entered.recipients, account);
  const self = isMissing && me.value ? [toEntry(me.value)] : [];

  return {
    account,
    receiver,
    /** The newest task; undefined for a new one. */
    stored,
    save,
    values: { ...entered, recipients: [...self, ...entered.recipients] },
    change,
    // The type of an older task is added, because it may no longer be offered.
    types: fusionTablesToElement(types.value ?? [], stored?.AlertType ? [stored.AlertType] : [], ({ Id }) => Id),
    tags: tags.value ?? [],
    isLoading: loads.some(({ status, isOffline }) => status === 'loading' && !isOffline),
    missing: loads.filter(({ status, value, isOffline }) => !value && (status === 'failed' || isOffline)),
    includesMe,
    /** Whether the user wants to be a recipient, but his own account isn't loaded. */
    lacksMe: isMissing && !me.value,
    includeMe(isOn: boolean) {
      setIncludesMe(isOn);
      if (!isOn) change({ recipients: entered.recipients.filter(({ UserId }) => !isSameId(UserId, account)) });
    },
    setRecipients(recipients: RecipientEntry[]) {
      if (me.value) setIncludesMe(isUserAdded(recipients, account));
      const getName = ({ User }: RecipientEntry) => User.FullName ?? '';
      change({ recipients: [...recipients].sort((one, other) => getName(one).localeCompare(getName(other))) });
    },
  };
}
