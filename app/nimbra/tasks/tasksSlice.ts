import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { statusLevel } from '../patient/constants';

interface TasksState {
  /** The statuses whose tasks are shown, in ascending order. The record's tab and the list of all tasks share them. */
  shownStatuses: number[];
}

const initialState: TasksState = {
  shownStatuses: statusLevel.filter(({ selected }) => selected).map(({ value }) => value),
};

export const tasksSlice = createSlice({
  name: 'tasksSlice',
  initialState,
  reducers: {
    toggleShownStatus: ({ shownStatuses: shown }, { payload }: PayloadAction<number>) => ({
      shownStatuses: shown.includes(payload) ? shown.filter((one) => one !== payload) : [...shown, payload].sort(),
    }),
  },
});

export const { toggleShownStatus } = tasksSlice.actions;
