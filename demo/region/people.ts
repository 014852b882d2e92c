import type { IncomingMessage } from 'node:http';
import type { TLSSocket } from 'node:tls';

import type { EditionCode } from '@/core/config/types';
import type { Professionnel } from './seed/people';

/** Finds the region's professionals. */
export class People {
  private readonly byId: Map<string, Professionnel>;
  private readonly byLogin: Map<string, Professionnel>;

  /** `entities` are the accounts of organisations: only their delegates use them. */
  constructor(
    readonly all: readonly Professionnel[],
    private readonly entities: readonly Professionnel[] = [],
  ) {
    this.byId = new Map(all.map((person) => [person.idTechPs, person]));
    this.byLogin = new Map(all.map((person) => [`${person.edition} ${person.login}`, person]));
  }

  get(idTechPs: unknown): Professionnel | undefined {
    return this.byId.get(String(idTechPs));
  }

  /** The account of a person or an organisation. */
  getAccount(id: string): Professionnel | undefined {
    return this.get(id) ?? this.entities.find(({ idTechPs }) => idTechPs === id);
  }

  findLogin(edition: EditionCode, login: unknown): Professionnel | undefined {
    return this.byLogin.get(`${edition} ${String(login).trim().toLowerCase()}`);
  }

  /** The professional whom the client certificate of a request names. */
  findPeer({ socket }: IncomingMessage): Professionnel | undefined {
    return this.get((socket as TLSSocket).getPeerCertificate()?.subject?.CN);
  }

  /** The professional himself, and the accounts that were delegated to him. */
  reachedBy(person: Professionnel): Professionnel[] {
    return [person, ...person.delegants.flatMap(({ idTechPs }) => this.getAccount(idTechPs) ?? [])];
  }

  /** Those of these accounts whose conversations he may see. */
  discussionsOf(person: Professionnel): Professionnel[] {
    const kept = person.delegants.filter(({ estDelegueDiscussion }) => !estDelegueDiscussion);
    return this.reachedBy(person).filter(
      ({ idTechPs }) => !kept.some((delegation) => delegation.idTechPs === idTechPs),
    );
  }
}
