import type { DonneesSollicitation } from '@/api/conversation.types';
import type { Id } from '@/core/ids';

/** An event that the expert's form sends to the app. */
export interface PellowFormEvent {
  EventName: string;
  UniqueId?: Id | null;
  DocumentId?: Id | null;
  FicheId?: Id | null;
}

type PellowFormCommand = { UniqueId: Id | null } & (
  | { CommandName: 'Initialize'; ShowMessage: false }
  | { CommandName: 'Save' }
  | { actions_complementaires: 0; CommandName: 'Valider' }
);

export type FormAction =
  | { name: 'nameFiche'; idFormulaire: string | null }
  | { name: 'create'; idFormulaire: string | null }
  | { name: 'start' }
  | { name: 'close' }
  | { name: 'sayClosed' };

/** The answer to an event: a command for the form, an action for the app. */
export interface Reaction {
  command?: PellowFormCommand;
  action?: FormAction;
}

/** What the form has reported so far. */
export interface FormState {
  UniqueId: Id | null;
  /** The record that the form created while the conversation had no request yet. */
  createdFiche?: string | null;
  /** Whether the request was closed already when the form was displayed: nothing can be typed into it. */
  isReadOnly?: boolean;
  /** Whether the user has asked to save the form, which hasn't answered yet. */
  isSaving?: boolean;
}

type Demande = DonneesSollicitation | null | undefined;

/** The form's address; the server may send it as a JSON text. */
export const toUrlFormulaire = (answer: string | null | undefined): string => answer?.replace(/^"|"$/g, '') ?? '';

const isClosed = (demande: Demande) => demande?.etatSollicitation === 'Cloturee';

export const getAccessMode = (demande: Demande) => (isClosed(demande) ? 'R' : 'W');

/** Reads an event from a message. A form's page also posts other messages, which give null. */
export function readEvent(text: string): PellowFormEvent | null {
  try {
    const event = JSON.parse(text) as Partial<PellowFormEvent> | null;
    return typeof event?.EventName === 'string' && event.EventName ? (event as PellowFormEvent) : null;
  } catch {
    return null;
  }
}

export function reactToEvent(
  event: PellowFormEvent,
  before: FormState,
  demande: Demande,
): Reaction & { state: FormState } {
  const { EventName, UniqueId = null, FicheId = null } = event;
  const idFormulaire = FicheId === null ? null : String(FicheId);
  const state = { ...before, UniqueId };
  switch (EventName) {
    case 'OnFicheLoaded':
      return {
        state,
        command: { UniqueId, CommandName: 'Initialize', ShowMessage: false },
        action: demande ? { name: 'nameFiche', idFormulaire } : undefined,
      };
    case 'OnFicheDisplayed':
      // The form creates its record only when it is saved.
      if (!demande) return { state, command: { UniqueId, CommandName: 'Save' } };
      return { state: { ...state, isReadOnly: isClosed(demande), isSaving: false } };
    case 'OnFicheCreated':
      if (demande) return { state };
      return { state: { UniqueId, createdFiche: idFormulaire }, action: { name: 'create', idFormulaire } };
    case 'OnFicheSaved': {
      // The expert is told of a request that starts: its form must be on the server by then.
      const isFirst = before.isSaving && demande?.etatSollicitation === 'Initialisee';
      return { state: { ...state, isSaving: false }, action: { name: isFirst ? 'start' : 'close' } };
    }
    default:
      return { state };
  }
}

/** Reacts to the button below the form. */
export function reactToSave(state: FormState, demande: Demande): Reaction & { state: FormState } {
  const { UniqueId, createdFiche, isReadOnly } = state;
  // The form has its record, but the request for it could not be created: try that again.
  if (!demande) {
    return createdFiche === undefined ? { state } : { state, action: { name: 'create', idFormulaire: createdFiche } };
  }
  if (isClosed(demande)) return { state, action: { name: isReadOnly ? 'close' : 'sayClosed' } };
  return { state: { ...state, isSaving: true }, command: { UniqueId, CommandName: 'Save' } };
}

/** When the synthesis has closed the request, the form must validate its record. */
export const reactToState = ({ UniqueId }: FormState, demande: Demande, editionSynthese: boolean): Reaction =>
  editionSynthese && isClosed(demande)
    ? { command: { UniqueId, actions_complementaires: 0, CommandName: 'Valider' } }
    : {};
