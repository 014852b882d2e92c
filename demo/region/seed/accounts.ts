import type { EditionCode } from '@/core/config/types';
import { toAddressPart } from './text';

/** A professional whom testers and tests know by name. */
export interface Compte {
  login: string;
  /** All passwords in the region are the same at first. */
  password: string;
  titre: string;
  prenom: string;
  nom: string;
  profession: string;
  /** What is special about the account, as the region's page says it. */
  particularite: string;
  traits?: Traits;
  /** Logins of the colleagues who delegated their inboxes to him, with their conversations. */
  delegants?: string[];
  /** Logins of the colleagues who delegated to him without their conversations. */
  delegantsSansDiscussion?: string[];
  /** Logins of the colleagues who delegated to him without their patient records. */
  delegantsSansDossier?: string[];
}

/** The special features of an account when it is paired. Missing ones are as usual. */
export interface Traits {
  /** The account has no password until this code is given. */
  codeActivation?: string;
  /** The account was never activated: it has neither password nor code. */
  estInactif?: boolean;
  refuseOtp?: boolean;
  sansEmail?: boolean;
  /** The account has no secure-mail address. */
  sansMss?: boolean;
  /** The terms of use must be accepted before the app opens. */
  sansCharte?: boolean;
  /** The first certificate ends tomorrow, later ones are valid as usual. */
  premierCertificatCourt?: boolean;
  /** The account sees conversations only, and no patient records. */
  sansDossiers?: boolean;
  /** The account may not change verified identities, use an emergency access or declare a death. */
  sansDroitsIdentite?: boolean;
  /** The profile has no contact data, structures or roles. */
  profilVide?: boolean;
  estPersonneMorale?: boolean;
}

export const PASSWORD = 'Coquelicot7';

export const toLogin = (prenom: string, nom: string) => `${toAddressPart(prenom)}.${toAddressPart(nom)}`;

type Details = Omit<Compte, 'login' | 'password' | 'titre' | 'prenom' | 'nom'>;

function compte(libelle: string, details: Details): Compte {
  const [, titre, prenom, nom] = /^(Dr )?(\S+) (\S+)$/.exec(libelle) ?? [];
  const login = toLogin(prenom, nom);
  return { titre: titre?.trim() ?? '', prenom, nom, login, password: PASSWORD, ...details };
}

const VORNE = {
  medecin: compte('Dr Odilon Pilune', {
    profession: 'Médecin généraliste',
    particularite: 'Compte ordinaire : code par email ou SMS.',
  }),
  secretaire: compte('Irma Valbise', {
    profession: 'Secrétaire médicale',
    particularite: 'Déléguée du Dr Pilune, et de Firmin Tisol sauf pour ses discussions.',
    delegants: ['odilon.pilune'],
    delegantsSansDiscussion: ['firmin.tisol'],
  }),
  nouveau: compte('Dr Abel Brumix', {
    profession: 'Cardiologue',
    particularite: 'Compte à activer avec le code d’activation BRUYERE-4821 ; il choisit alors son mot de passe.',
    traits: { codeActivation: 'BRUYERE-4821' },
  }),
  inactif: compte('Olga Nuvel', {
    profession: 'Infirmière',
    particularite: 'Accès inactif : ni mot de passe, ni code.',
    traits: { estInactif: true },
  }),
  charte: compte('Noé Givrou', {
    profession: 'Masseur-kinésithérapeute',
    particularite:
      'Doit accepter les conditions d’utilisation sur une page web avant de recevoir un code. Sans adresse MSSanté.',
    traits: { sansCharte: true, sansMss: true },
  }),
  sms: compte('Apolline Moufy', {
    profession: 'Sage-femme',
    particularite: 'Sans email : code par SMS seulement.',
    traits: { sansEmail: true },
  }),
  sansOtp: compte('Firmin Tisol', {
    profession: 'Pharmacien',
    particularite: 'La connexion par code à usage unique est désactivée pour lui. Sans adresse MSSanté.',
    traits: { refuseOtp: true, sansMss: true },
  }),
};

type Role = 'infirmiere' | 'medecin' | 'secretaire' | 'remplacant';

function coordination(names: Record<Role, string>): Record<Role, Compte> {
  const medecin = compte(names.medecin, {
    profession: 'Médecin généraliste',
    particularite: 'A déjà accepté les conditions d’utilisation.',
  });
  return {
    infirmiere: compte(names.infirmiere, {
      profession: 'Infirmière',
      particularite: 'Doit accepter les conditions d’utilisation à sa première connexion.',
      traits: { sansCharte: true, sansDroitsIdentite: true },
    }),
    medecin,
    secretaire: compte(names.secretaire, {
      profession: 'Secrétaire médicale',
      particularite: `Déléguée du Dr ${medecin.nom} ; sans accès aux dossiers des patients.`,
      traits: { sansDossiers: true },
      delegants: [medecin.login],
    }),
    remplacant: compte(names.remplacant, {
      profession: 'Médecin remplaçant',
      particularite: 'Son premier certificat expire demain ; les suivants ont une durée normale.',
      traits: { premierCertificatCourt: true },
    }),
  };
}

/** The known accounts of each edition. They stay the same whatever else the region contains. */
export const COMPTES = {
  VORNE,
  KESTRAL: coordination({
    infirmiere: 'Zélie Noizel',
    medecin: 'Dr Léon Sonlune',
    secretaire: 'Maud Plibul',
    remplacant: 'Dr Éloi Mirbul',
  }),
  MIRVO: coordination({
    infirmiere: 'Ada Citrel',
    medecin: 'Dr Igor Girbise',
    secretaire: 'Rose Ficelou',
    remplacant: 'Dr Paco Toufel',
  }),
  DANTEL: coordination({
    infirmiere: 'Alix Luciol',
    medecin: 'Dr Hugo Brosel',
    secretaire: 'Lise Dégiv',
    remplacant: 'Dr Yves Grelix',
  }),
  ZOLVA: coordination({
    infirmiere: 'Inès Berlune',
    medecin: 'Dr Marin Ranbul',
    secretaire: 'Cléo Brindel',
    remplacant: 'Dr Omer Tourbul',
  }),
} satisfies Record<EditionCode, Record<string, Compte>>;

/** The colleague with whom each edition's doctor writes most. */
export const COLLEGUES: Record<EditionCode, Compte> = {
  VORNE: COMPTES.VORNE.sms,
  KESTRAL: COMPTES.KESTRAL.infirmiere,
  MIRVO: COMPTES.MIRVO.infirmiere,
  DANTEL: COMPTES.DANTEL.infirmiere,
  ZOLVA: COMPTES.ZOLVA.infirmiere,
};

const delegue = (libelle: string, { medecin, infirmiere }: Record<Role, Compte>) =>
  compte(libelle, {
    profession: 'Gériatre',
    particularite: `Délégué du Dr ${medecin.nom}, et de ${infirmiere.prenom} ${infirmiere.nom} sauf pour ses dossiers.`,
    delegants: [medecin.login, infirmiere.login],
    delegantsSansDossier: [infirmiere.login],
  });

/**
 * Somebody who may see the patient records of one colleague and not of another. He has no patients or
 * conversations of his own.
 */
export const DELEGUES = {
  KESTRAL: delegue('Dr Anatole Pomfil', COMPTES.KESTRAL),
  MIRVO: delegue('Dr Gaspard Nivoul', COMPTES.MIRVO),
};

const cabinet = compte('Cabinet Glycines', {
  profession: 'Cabinet de groupe',
  particularite: 'Personne morale, avec des délégués dans chaque état.',
  traits: { estPersonneMorale: true },
});

/** The people of a practice in edition DANTEL. None of the three has patients or conversations. */
export const CABINET = {
  cabinet,
  referente: compte('Dr Sidonie Clavel', {
    profession: 'Médecin généraliste',
    particularite: 'Référente du Cabinet Glycines : elle gère ses délégués et ses coordonnées.',
    delegants: [cabinet.login],
  }),
  delegue: compte('Ulysse Tamiel', {
    profession: 'Infirmier',
    particularite: 'Délégué du Cabinet Glycines, sans en être le référent. Son profil est vide.',
    traits: { profilVide: true },
    delegants: [cabinet.login],
  }),
};

/** Further accounts, created after all others so that these stay the same. */
export const COMPTES_ANNEXES: Partial<Record<EditionCode, Compte[]>> = {
  KESTRAL: [DELEGUES.KESTRAL],
  MIRVO: [DELEGUES.MIRVO],
  DANTEL: Object.values(CABINET),
};
