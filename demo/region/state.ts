import type { PreferencesPSKalyra } from '@/api/v1/AnnuaireZervClient';
import type { PreferencesReception } from '@/api/v1/ProfessionnelClient.types';
import type { EditionCode } from '@/core/config/types';
import type { DocumentTravail } from './messagerie/documentTravail';
import type { Piece } from './messagerie/records';
import type { Patient } from './seed/patients';
import type { Professionnel } from './seed/people';
import { Tickets } from './tickets';

export interface OtpRequest {
  person: Professionnel;
  code: string;
  wrongTries: number;
  isUsed: boolean;
}

/** The last time that somebody's app connected, and from which device. */
interface Connection {
  date: string;
  clientVersion: string;
  platform: string;
}

/** A phone that gets notifications. */
export interface Device {
  uuid: string;
  idTechPs: string;
  model: string;
  /** The address at which the phone receives them. */
  token: string;
}

export interface GlobalAlert {
  AlertTitle: string;
  AlertDescription: string;
  AlertColor: string;
  AlertDateStart: string | null;
  AlertDateEnd: string | null;
  RenderAlertTitleMobile: boolean;
  RenderAlertDescriptionMobile: boolean;
  RenderAlertDateStart: boolean;
  RenderAlertDateEnd: boolean;
}

/** What has changed since the region started. For new kinds of records use `recordsOf`. */
export class State {
  /**
   * By identifier of the professional, like all maps of this class except `documentsTravail`, `devices` and `alerts`.
   */
  readonly passwords = new Map<string, string>();
  readonly activationCodes = new Map<string, string>();
  readonly acceptedTerms = new Set<string>();
  readonly issuedCertificates = new Map<string, number>();
  readonly preferences = new Map<string, PreferencesPSKalyra>();
  readonly connections = new Map<string, Connection>();
  /** The times of the last requests for a one-time code. */
  readonly otpTimes = new Map<string, number[]>();

  readonly otpRequests = new Tickets<OtpRequest>(10);
  /** The artefacts that right codes give, each of them for one certificate. */
  readonly artefacts = new Tickets<Professionnel>(10);
  /** Tokens that open one page of the region with the user signed in. */
  readonly webTokens = new Tickets<{ person: Professionnel; target: string }>(5);
  readonly passwordChanges = new Tickets<Professionnel>(60);
  readonly termsRequests = new Tickets<Professionnel>(60);
  /** The users who are signed in on the web pages. */
  readonly sessions = new Tickets<Professionnel>(8 * 60);

  /** The favourites in the directory, created when somebody first asks for them. */
  readonly favoris = new Map<string, Set<string>>();
  /** The followed patients: the identifier of each one's link, by patient. */
  readonly suivis = new Map<string, Map<string, number>>();
  readonly receptions = new Map<string, PreferencesReception>();
  /** The patients who got an account on their portal. */
  readonly comptesPortail = new Set<string>();
  readonly typesRecents = new Map<string, number[]>();
  /** The letters that were sent, with the places that got a copy. */
  readonly courriers: { auteur: Professionnel; patient: Patient; pieces: Piece[]; copies: string[] }[] = [];
  readonly documentsTravail = new Map<string, DocumentTravail>();

  readonly devices = new Map<string, Device>();
  readonly alerts = new Map<EditionCode, GlobalAlert>();

  constructor(people: readonly Professionnel[]) {
    for (const { idTechPs, password, traits } of people) {
      if (password) this.passwords.set(idTechPs, password);
      if (traits.codeActivation) this.activationCodes.set(idTechPs, traits.codeActivation);
      if (!traits.sansCharte) this.acceptedTerms.add(idTechPs);
    }
  }
}
