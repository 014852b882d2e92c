import type { PayloadAction } from '@reduxjs/toolkit';

/** Makes reducers that replace one field by the action's payload: `setterOf<State>()('field')`. */
export function setterOf<State>() {
  return <Field extends keyof State>(field: Field) =>
    (state: State, { payload }: PayloadAction<State[Field]>): void => {
      state[field] = payload;
    };
}
