import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export type NewsMode = 'feed' | 'notebook';

/** The selected filters, for the news and for the notebook. They stay when another patient is opened. */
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
