import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export type NewsMode = 'feed' | 'notebook';

/** The selected entries of each mode's table. They stay from one patient to the next. */
const initialState: Record<NewsMode, number[]> = { feed: [], notebook: [] };

export const newsFiltersSlice = createSlice({
  name: 'newsFiltersSlice',
  initialState,
  reducers: {
    toggleNewsFilter: (state, { payload: { mode, id } }: PayloadAction<{ mode: NewsMode; id: number }>) => {
      state[mode] = state[mode].includes(id) ? state[mode].filter((one) => one !== id) : [...state[mode], id];
    },
  },
});

export const { toggleNewsFilter } = newsFiltersSlice.actions;
