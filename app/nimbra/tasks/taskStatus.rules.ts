export const TaskStatusEnum = { TO_HANDLE: 0, IN_PROGRESS: 1, HANDLED: 2, CANCELED: 3 } as const;

export const isTaskOpen = ({ Status }: { Status?: number | null }): boolean =>
  Status === TaskStatusEnum.TO_HANDLE || Status === TaskStatusEnum.IN_PROGRESS;
