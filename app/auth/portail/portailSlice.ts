import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export interface LienWidget {
  libelle?: string;
  Libelle?: string;
  url: string;
  index: number;
  isSsoLink?: boolean;
}

/** A tile of the portal. */
export interface Widget {
  index: number;
  libelle: string;
  nom?: string;
  logoUrl?: string;
  liens?: LienWidget[] | null;
}

interface PortailState {
  widgetsLoading: boolean;
  widgetsLoadingError: string;
  widgets: Widget[];
}

const initialState: PortailState = { widgetsLoading: false, widgetsLoadingError: '', widgets: [] };

export const portailSlice = createSlice({
  name: 'portailSlice',
  initialState,
  reducers: {
    startLoadingWidgets: (state) => {
      state.widgetsLoading = true;
    },
    setUpdatedWidgetList: (_state, { payload }: PayloadAction<Widget[]>) => ({
      widgetsLoading: false,
      widgetsLoadingError: '',
      widgets: payload,
    }),
    setErrorLoadingWidgets: (state, { payload }: PayloadAction<string>) => {
      state.widgetsLoading = false;
      state.widgetsLoadingError = payload;
    },
  },
});

export const { startLoadingWidgets, setUpdatedWidgetList, setErrorLoadingWidgets } = portailSlice.actions;
