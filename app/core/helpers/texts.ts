const IDENTITY_PROOFS: Partial<Record<string, string>> = {
  CNI: "Carte d'identité",
  PASSEPORT: 'Passeport',
  LIVRET_FAMILLE: 'Livret de famille',
  ACTE_NAISSANCE: 'Acte de naissance',
  TITRE_SEJOUR: 'Titre de séjour',
};

export const getIdentityProofType = (code: string): string => IDENTITY_PROOFS[code] ?? code;

/** The three-letter initials of a person: "JDU" for Dupont, Jean. */
export const getTrigram = (lastName?: string | null, firstName?: string | null): string =>
  `${(firstName ?? '').slice(0, 1)}${(lastName ?? '').slice(0, 2)}`.toUpperCase();

/** A number with its noun: "1 message", "2 messages". */
export const writeCount = (count: number, one: string, many = `${one}s`): string =>
  `${count} ${count > 1 ? many : one}`;

/** Who did something: "créé par Jean Dupont". Empty if his name is missing. */
export function writeAuthor(verb: string, lastName?: string | null, firstName?: string | null): string {
  const name = [firstName, lastName].filter(Boolean).join(' ');
  return name && `${verb} par ${name}`;
}

export const getResume = (text: string): string => text.slice(0, 30);

export const toLowerCaseButFirst = (text: string): string =>
  text.slice(0, 1).toUpperCase() + text.slice(1).toLowerCase();

/** Compares two records by their `Libelle`, for `sort`. */
export const sortAlphabeticallyLibelle = (one: { Libelle: string }, other: { Libelle: string }): number =>
  one.Libelle > other.Libelle ? 1 : -1;
