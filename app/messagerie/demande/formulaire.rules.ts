import type { DonneesSollicitation } from '@/api/conversation.types';
import type { Id } from '@/core/ids';

/** What the expert's form tells the app. */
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

/** What is said to the form, and what the app does. */
export interface Reaction {
  command?: PellowFormCommand;
  action?: FormAction;
}

/** What the form has told so far. */
export interface FormState {
  UniqueId: Id | null;
  /** The record that it made for a conversation without a request. */
  createdFiche?: string | null;
}

type Demande = DonneesSollicitation | null | undefined;

/** The server may send the address as a JSON text. */
export const toUrlFormulaire = (answer: string | null | undefined): string => answer?.replace(/^"|"$/g, '') ?? '';

export const getAccessMode = (demande: Demande) => (demande?.etatSollicitation === 'Cloturee' ? 'R' : 'W');

/** Nothing for what isn't an event: a form's page posts other things too. */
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
      // Saving is how the form is made to create its record.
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

/** The button under the form. */
export function reactToSave({ UniqueId, createdFiche }: FormState, demande: Demande): Reaction {
  // The record exists, but the creation of its request has failed.
  if (!demande) return createdFiche === undefined ? {} : { action: { name: 'create', idFormulaire: createdFiche } };
  if (demande.etatSollicitation === 'Cloturee') return { action: { name: 'close' } };
  return {
    command: { UniqueId, CommandName: 'Save' },
    action: demande.etatSollicitation === 'Initialisee' ? { name: 'start' } : undefined,
  };
}

/** The record is validated when its request closes during a synthesis. */
export const reactToState = ({ UniqueId }: FormState, demande: Demande, editionSynthese: boolean): Reaction =>
  editionSynthese && demande?.etatSollicitation === 'Cloturee'
    ? { command: { UniqueId, actions_complementaires: 0, CommandName: 'Valider' } }
    : {};
