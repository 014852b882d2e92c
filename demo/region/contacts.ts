/*
 * Holds the seed's people and services by idTechPs and gives them out in two forms: contacts for
 * conversations and suggestions for the directory. Contacts are built once, in the constructor,
 * while suggestions are built from the seed's records at each call. An address that changes
 * therefore has to be set in both places, which setEmail does.
 */
import type { DestinataireConversation } from '@/api/conversation.types';
import type { AdresseActivite, PersonnePhysiqueSuggestion, ServiceSuggestion } from '@/api/professionnel.types';
import type { EditionCode } from '@/core/config/types';
import type { Adresse } from './seed/places';
import type { Professionnel } from './seed/people';
import { comptePatient, EDITIONS, type Seed } from './seed/seed';
import type { Service } from './seed/services';

/**
 * The name is required here, and describe keeps to that even for an id that it doesn't know.
 */
export interface Contact extends DestinataireConversation {
  libelle: string;
}

/** The specialities whose doctors answer requests for an expert's opinion. */
const EXPERTS = ['Cardiologue', 'Gériatre', 'Dermatologue', 'Pneumologue'];

/**
 * The main address comes first in activityAdresses, before the further sites. Services pass no
 * sites and get a list of one.
 */
const locate = ({ voie, codePostal, ville }: Adresse, sites: AdresseActivite[] = []) => ({
  villeCP: `${ville} (${codePostal})`,
  adressePostale: `${voie}, ${codePostal} ${ville}`,
  activityAdresses: [{ Voie: voie, CodePostal: codePostal, Ville: ville }, ...sites],
});

/**
 * `fiche` holds exceptions and may be missing: the secure address is then sent and both flags are
 * false.
 */
const toPerson = (person: Professionnel): PersonnePhysiqueSuggestion => ({
  idTechPS: person.idTechPs,
  idExercice: person.idCarte,
  type: 'EXERCICE',
  titre: person.titre,
  nom: person.nom.toUpperCase(),
  prenom: person.prenom,
  specialite: person.profession,
  adresseMSS: person.fiche?.sansMss ? null : person.emailMSS,
  email: person.email,
  idNatList: [person.idNational],
  telephoneMobile: person.mobile,
  teleExpert: EXPERTS.includes(person.profession),
  equipeResource: false,
  detailTeleExpertise: EXPERTS.includes(person.profession) ? 'Avis sous trois jours ouvrés.' : undefined,
  dematerialisation: person.fiche?.sansPapier ?? false,
  msContactTeleExpertiseOnly: person.fiche?.teleExpertiseSeule ?? false,
  ...locate(person.adresse, person.fiche?.sites),
});

/**
 * `estMorale` tells a service from a person, for whom toPerson leaves it out.
 */
const toService = (service: Service): ServiceSuggestion => ({
  idTechPS: service.idTechPs,
  nom: service.libelle,
  specialite: service.etablissement,
  adresseMSS: service.emailMSS,
  estMorale: true,
  telephoneFixe: service.telephone,
  teleExpert: false,
  equipeResource: service.estEquipeRessource,
  detailEquipeResource: service.estEquipeRessource ? 'Conseil et visite à domicile, du lundi au vendredi.' : undefined,
  ...locate(service.adresse),
});

/** Describes people and services as members of conversations, in the form that the apps read. */
export class Contacts {
  /**
   * This map also holds the patients' accounts. The other two keep the seed's own objects, not
   * copies, so setEmail changes the seed's record too.
   */
  private readonly contacts = new Map<string, Contact>();
  private readonly persons = new Map<string, Professionnel>();
  private readonly services = new Map<string, Service>();

  constructor({ professionnels, confreres, services }: Seed) {
    for (const person of [...professionnels, ...confreres]) {
      const { idTechPs, libelle, prenom, nom, email, emailMSS, profession } = person;
      this.persons.set(idTechPs, person);
      // A null email becomes undefined, the form in which a contact lacks one. The initials of
      // Anne Morel are "AM".
      this.contacts.set(idTechPs, {
        idTechPs,
        libelle,
        prenom,
        nom: nom.toUpperCase(),
        email: email ?? undefined,
        emailMSS,
        profession,
        initiales: prenom[0] + nom[0],
      });
    }
    for (const service of services) {
      const { idTechPs, libelle, emailMSS } = service;
      this.services.set(idTechPs, service);
      // A service has no first name, so its label also serves as `nom` and gives a single initial.
      // Its secure address stands in for the ordinary one.
      this.contacts.set(idTechPs, {
        idTechPs,
        libelle,
        nom: libelle,
        emailMSS,
        email: emailMSS,
        initiales: libelle[0],
        EstMorale: true,
      });
    }
    // Each edition has its own patient account. It enters only the contacts, so conversations can
    // show it but suggest never returns it.
    for (const edition of EDITIONS) {
      const idTechPs = comptePatient(edition);
      this.contacts.set(idTechPs, { idTechPs, libelle: 'Patient', nom: 'Patient', initiales: 'P' });
    }
  }

  /** Describes a member. One who has no account in the region is only an address. */
  describe(id: string): Contact {
    return this.contacts.get(id) ?? { libelle: id, email: id, emailMSS: id };
  }

  setEmail(id: string, email: string): void {
    // A service is found only among the contacts, and an unknown id changes nothing.
    for (const record of [this.persons.get(id), this.contacts.get(id)]) if (record) record.email = email;
  }

  /** Describes entries of the edition's directory, in the given order. Unknown ones are left out. */
  suggest(edition: EditionCode, ids: readonly string[]) {
    const isOwn = (entry: Professionnel | Service | undefined) => entry?.edition === edition;
    // An id missing from a map becomes an empty list, which flatMap drops. With ids s1, p2, x, p1,
    // where x is unknown, persons are p2, p1 and services s1; isOwn then removes entries of other
    // editions.
    const persons = ids.flatMap((id) => this.persons.get(id) ?? []);
    const services = ids.flatMap((id) => this.services.get(id) ?? []);
    return {
      personnePhysiqueSuggestions: persons.filter(isOwn).map(toPerson),
      serviceSuggestions: services.filter(isOwn).map(toService),
      groupeSuggestions: [],
    };
  }
}
