import { type Id, isSameId } from '@/core/ids';
import type { PatientStepAlert, TaskReceiver } from '../services/TaskService.types';

export enum TaskStatusEnum {
  TO_HANDLE = 0,
  IN_PROGRESS = 1,
  HANDLED = 2,
  CANCELED = 3,
}

export const isTaskOpen = ({ Status }: { Status?: number | null }): boolean =>
  Status === TaskStatusEnum.TO_HANDLE || Status === TaskStatusEnum.IN_PROGRESS;

export const newStatutChange = (status: number): number =>
  status === TaskStatusEnum.CANCELED ? TaskStatusEnum.TO_HANDLE : status + 1;

export const getReceiverId = ({ UserId, User }: TaskReceiver) => UserId ?? User?.Id;

export const findReceiver = ({ Receivers }: PatientStepAlert, id: Id | null | undefined) =>
  Receivers?.find((receiver) => isSameId(getReceiverId(receiver), id));

/** Gives a task its new status, also in the recipient's entry, where the editor reads it. */
export function withStatus(task: PatientStepAlert, receiverId: Id | null | undefined, Status?: number | null) {
  if (task.Status === Status) return task;
  const own = findReceiver(task, receiverId);
  return { ...task, Status, Receivers: task.Receivers?.map((one) => (one === own ? { ...one, Status } : one)) };
}
