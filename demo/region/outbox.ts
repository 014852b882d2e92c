import type { Professionnel } from './seed/people';

/** What the region sent to somebody. */
export interface Envoi {
  date: string;
  moyen: 'e-mail' | 'SMS' | 'notification' | 'DMP';
  login: string;
  /** Address, telephone number or model of the telephone. */
  adresse: string;
  objet?: string;
  texte: string;
  /** What the text asks to type or to open. */
  code?: string;
  lien?: string;
}

const KEPT = 500;

export class Outbox {
  /** The newest first. */
  readonly envois: Envoi[] = [];
  private readonly listeners = new Set<() => void>();

  send(person: Professionnel, envoi: Omit<Envoi, 'date' | 'login'>): void {
    this.envois.unshift({ date: new Date().toISOString(), login: person.login, ...envoi });
    this.envois.length = Math.min(this.envois.length, KEPT);
    this.listeners.forEach((listener) => listener());
  }

  /** Gives what takes the listener away again. */
  listen(listener: () => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}
