import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { eventSlice } from '../../core/store/eventSlice';
import { globalStatusSlice } from '../../core/store/globalStatusSlice';
import { userConnectionInfosSlice } from '../../core/store/userConnectionInfosSlice';

export const USER_LOGOUT = 'USER_LOGOUT';

const slices = combineReducers({
  globalStatus: globalStatusSlice.reducer,
  userConnectionInfos: userConnectionInfosSlice.reducer,
  event: eventSlice.reducer,
});

type State = ReturnType<typeof slices>;

/** A logout leaves only what belongs to the running app. */
export function rootReducer(state: State | undefined, action: UnknownAction): State {
  if (state && action.type === USER_LOGOUT) return slices({ globalStatus: state.globalStatus } as State, action);
  return slices(state, action);
}
