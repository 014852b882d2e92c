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
  | { name: 'close' };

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
}

type Demande = DonneesSollicitation | null | undefined;

/** The form's address; the server may send it as a JSON text. */
export const toUrlFormulaire = (answer: string | null | undefined): string => answer?.replace(/^"|"$/g, '') ?? '';

export const getAccessMode = (demande: Demande) => (demande?.etatSollicitation === 'Cloturee' ? 'R' : 'W');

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
      return demande ? { state } : { state, command: { UniqueId, CommandName: 'Save' } };
    case 'OnFicheCreated':
      if (demande) return { state };
      return { state: { UniqueId, createdFiche: idFormulaire }, action: { name: 'create', idFormulaire } };
    case 'OnFicheSaved':
      return { state, action: { name: 'close' } };
    default:
      return { state };
  }
}

/** Reacts to the button below the form. */
export function reactToSave({ UniqueId, createdFiche }: FormState, demande: Demande): Reaction {
  // The form has its record, but the request for it could not be created: try that again.
  if (!demande) return createdFiche === undefined ? {} : { action: { name: 'create', idFormulaire: createdFiche } };
  if (demande.etatSollicitation === 'Cloturee') return { action: { name: 'close' } };
  return {
    command: { UniqueId, CommandName: 'Save' },
    action: demande.etatSollicitation === 'Initialisee' ? { name: 'start' } : undefined,
  };
}

/** When the synthesis has closed the request, the form must validate its record. */
export const reactToState = ({ UniqueId }: FormState, demande: Demande, editionSynthese: boolean): Reaction =>
  editionSynthese && demande?.etatSollicitation === 'Cloturee'
    ? { command: { UniqueId, actions_complementaires: 0, CommandName: 'Valider' } }
    : {};
