import type { Professionnel } from './seed/people';

/** A message that the region has sent to somebody. */
export interface Envoi {
  date: string;
  moyen: 'email' | 'SMS' | 'notification' | 'DMP';
  login: string;
  /** An address, a telephone number, or the model of the phone. */
  adresse: string;
  objet?: string;
  texte: string;
  /** The code to type or the address to open, from the text. */
  code?: string;
  lien?: string;
}

const KEPT = 500;

export class Outbox {
  /** The sent messages, the newest first. */
  readonly envois: Envoi[] = [];
  private readonly listeners = new Set<() => void>();

  send(person: Professionnel, envoi: Omit<Envoi, 'date' | 'login'>): void {
    this.envois.unshift({ date: new Date().toISOString(), login: person.login, ...envoi });
    this.envois.length = Math.min(this.envois.length, KEPT);
    this.listeners.forEach((listener) => listener());
  }

  /** Adds a listener, and returns the function that removes it. */
  listen(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}
