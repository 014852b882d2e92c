import type { PayloadAction } from '@reduxjs/toolkit';

/** For slices whose reducers replace one field by the action's payload: `setterOf<State>()('field')`. */
export function setterOf<State>() {
  return <Field extends keyof State>(field: Field) =>
    (state: State, { payload }: PayloadAction<State[Field]>): void => {
      state[field] = payload;
    };
}
