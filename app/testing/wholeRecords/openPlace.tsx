/*
 * Opens one place on a fake navigation and a connected store, and returns the actions and readings
 * that a test needs. The screen hands its header actions over through `setParams`, and `press`
 * later finds the saving one there by name. Leaving the screen only lowers a flag, which `isOpen`
 * reads. Each action goes through `run`, so that its requests and redraws are over before the test
 * looks at the result.
 */
import { NavigationContext } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import type { ComponentType, ContextType } from 'react';

import { setActionSheetParams } from '@/core/store/eventSlice';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { NO_RIGHTS_ON_FILE, setUserRights, setUserRightsOnPatientFile } from '@/nimbra/user/connectedUserInfosSlice';
import { SubmitFrame } from '@/ui/submit/SubmitFrame';
import { backEnd } from '../backEnd';
import { renderWithStore } from '../renderWithStore';
import { settle, startConnected } from '../startStore';
import type { SendingPlace } from './place';

async function run(action: () => unknown) {
  // `void` drops the promise of the action, so a request that stays unanswered doesn't block here;
  // the second `act` does the waiting.
  await act(async () => void action());
  await act(() => settle());
}

/** Opens a screen that sends something, and gives what a person can do there. */
export async function openPlace({ Screen, params, answers, change, save }: SendingPlace) {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  store.dispatch(setUserRights({ CanCreateEventInOwnCalendar: true }));
  const rightsOnFile = { CanEditPatient: true, CanDowngradePatientIdentityOutsideIns: true, CanDeleteStep: true };
  store.dispatch(setUserRightsOnPatientFile({ ...NO_RIGHTS_ON_FILE, rightsOnFile }));
  // A copy, because tests replace single answers and the place's own table is used again by later
  // tests.
  backEnd.answers = { ...answers };

  const header: Record<string, () => unknown> = {};
  let isOpen = true;
  const close = () => void (isOpen = false);
  const navigation = {
    isFocused: () => isOpen,
    goBack: close,
    dispatch: close,
    getState: () => ({ key: 'stack', routes: [] }),
    // A screen that sets its action again after a redraw replaces the older one, so a save uses
    // the latest values.
    setParams: (given: object) => void Object.assign(header, given),
    addListener: () => () => undefined,
  };
  const AnyScreen = Screen as ComponentType<object>;
  renderWithStore(
    <NavigationContext value={navigation as unknown as ContextType<typeof NavigationContext>}>
      <SubmitFrame>
        <AnyScreen {...{ navigation, route: { params } }} />
      </SubmitFrame>
    </NavigationContext>,
    store,
  );
  await run(() => undefined);

  return {
    run,
    isOpen: () => isOpen,
    event: () => store.getState().event,
    change: async () => {
      // Each step has its own `run`, as the next one may need a control that this one draws.
      for (const step of [change].flat()) await run(step);
    },
    /** Presses the button that saves, perhaps twice before anything is drawn. Some screens then ask a question. */
    press: (times = 1) =>
      run(() => {
        // Both taps fall within one `act`, so a button that is disabled only by a redraw would not
        // stop the second.
        for (let tap = 0; tap < times; tap += 1) (typeof save === 'string' ? header[save] : save)();
      }),
    confirm: async () => {
      // Read before the store is cleared, or the callback would be lost. Without a question
      // nothing is called.
      const question = store.getState().event.actionSheetParams;
      store.dispatch(setActionSheetParams(null));
      await run(() => question?.callback());
    },
  };
}
