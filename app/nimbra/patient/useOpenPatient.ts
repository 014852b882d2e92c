import { useState } from 'react';

import type { Answer } from '@/core/answers';
import type { HeaderHost } from '@/core/navigation/useHeaderActions';
import { useCommonSelector } from '@/core/store/hooks';
import { type Load, type LoadSettings, useLoad } from '@/ui/load/useLoad';
import { type HeaderSubmissions, type Submission, type Submit, useSubmit } from '@/ui/submit/useSubmit';
import type { Patient } from '../services/PatientService.types';
import { getPatientVisit, type PatientVisit } from './patientVisit';

// These hooks are for the panes of a record and the screens opened from it. A screen that can be opened from
// elsewhere takes its patient from its route: the record that happens to be open may be somebody else's.

/** The visit that was current when the component mounted. It is never replaced by a later one. */
export function usePatientVisit(): PatientVisit | null {
  return useState(getPatientVisit)[0];
}

/**
 * The patient whose record was open when the component mounted, with his newest data. He stays while the screen closes.
 */
export function useOpenPatient(): Patient | null {
  const visit = usePatientVisit();
  return useCommonSelector(
    ({ patient }) => visit && ((patient.visitId === visit.id && patient.patientData) || visit.patient),
  );
}

interface PatientLoadSettings<Value> extends Omit<LoadSettings<Value>, 'ask' | 'visit'> {
  ask: (patientId: Patient['Id']) => Promise<Value | undefined>;
}

/** `useLoad` for the open patient: an answer that comes after his record was closed is dropped. */
export function usePatientLoad<Value extends Answer>(settings: PatientLoadSettings<Value>): Load<Value> {
  const visit = usePatientVisit();
  return useLoad({
    ...settings,
    ask: async () => (visit ? settings.ask(visit.patient.Id) : undefined),
    visit: visit ?? undefined,
  });
}

interface PatientSubmission<Value> extends Omit<Submission<Value>, 'send'> {
  send: (patientId: Patient['Id']) => Promise<Value | undefined>;
}

export type PatientSubmit = <Value extends Answer>(submission: PatientSubmission<Value>) => Promise<boolean>;

/** `useSubmit` for the open patient: once his record is closed, nothing is sent and `onDone` isn't called. */
export function usePatientSubmit<Params extends object>(
  screen?: HeaderHost<Params>,
  header: HeaderSubmissions<Params, PatientSubmit> = {},
): { submit: PatientSubmit; isSubmitting: boolean } {
  const visit = usePatientVisit();
  const bind =
    (submit: Submit): PatientSubmit =>
    ({ send, onDone, ...submission }) =>
      submit({
        ...submission,
        send: async () => (visit?.isCurrent() ? send(visit.patient.Id) : undefined),
        onDone: (value) => visit?.isCurrent() && onDone?.(value),
      });

  const bound = Object.entries<((submit: PatientSubmit) => unknown) | undefined>(header).map(([name, action]) => [
    name,
    (submit: Submit) => action?.(bind(submit)),
  ]);
  const { submit, isSubmitting } = useSubmit(screen, Object.fromEntries(bound) as HeaderSubmissions<Params>);
  return { submit: bind(submit), isSubmitting };
}
