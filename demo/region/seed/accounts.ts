import type { EditionCode } from '@/core/config/types';
import { toAddressPart } from './text';

/** A professional whom testers and tests know by name. */
export interface Compte {
  login: string;
  /** The region's passwords are all the same until somebody changes his. */
  password: string;
  titre: string;
  prenom: string;
  nom: string;
  profession: string;
  /** What is special about him, in the words of the region's page. */
  particularite: string;
  traits?: Traits;
  /** Logins of the colleagues who delegated their boxes to him, discussions included. */
  delegants?: string[];
  /** Those who kept their discussions to themselves. */
  delegantsSansDiscussion?: string[];
  /** Those among the delegators who kept their patient files to themselves. */
  delegantsSansDossier?: string[];
}

/** What sets an account apart at pairing; whatever is absent is as usual. */
export interface Traits {
  /** Has no password until he gives this code. */
  codeActivation?: string;
  /** Never asked for an access: neither password nor code. */
  estInactif?: boolean;
  refuseOtp?: boolean;
  sansEmail?: boolean;
  /** Has no secure-mail address. */
  sansMss?: boolean;
  /** Must accept the terms of use before he comes in. */
  sansCharte?: boolean;
  /** The first certificate that he gets ends tomorrow, the next ones don't. */
  premierCertificatCourt?: boolean;
  /** Sees discussions only. */
  sansDossiers?: boolean;
  /** May not change verified traits, take an emergency access or declare a death. */
  sansDroitsIdentite?: boolean;
  /** His profile has neither contact details, structures nor roles. */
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
    particularite: 'Compte ordinaire : code par e-mail ou SMS.',
  }),
  secretaire: compte('Irma Valbise', {
    profession: 'Secrétaire médicale',
    particularite: 'Déléguée du Dr Pilune, et de Firmin Tisol sans ses discussions.',
    delegants: ['odilon.pilune'],
    delegantsSansDiscussion: ['firmin.tisol'],
  }),
  nouveau: compte('Dr Abel Brumix', {
    profession: 'Cardiologue',
    particularite: "Compte à activer avec le code d'activation BRUYERE-4821 ; il choisit alors son mot de passe.",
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
    particularite: 'Sans e-mail : code par SMS seulement.',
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
      particularite: 'Son premier certificat se termine demain, les suivants sont ordinaires.',
      traits: { premierCertificatCourt: true },
    }),
  };
}

/** The accounts of each edition that stay the same whatever else the region holds. */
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

/** With whom the edition's doctor writes most. */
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
    particularite: `Délégué du Dr ${medecin.nom}, et de ${infirmiere.prenom} ${infirmiere.nom} sans ses dossiers.`,
    delegants: [medecin.login, infirmiere.login],
    delegantsSansDossier: [infirmiere.login],
  });

/** Who may see one colleague's patient files and not another's. He has no patient and no conversation of his own. */
export const DELEGUES = {
  KESTRAL: delegue('Dr Anatole Pomfil', COMPTES.KESTRAL),
  MIRVO: delegue('Dr Gaspard Nivoul', COMPTES.MIRVO),
};

const cabinet = compte('Cabinet Glycines', {
  profession: 'Cabinet de groupe',
  particularite: 'Personne morale, avec des délégués dans chaque état.',
  traits: { estPersonneMorale: true },
});

/** A practice of edition DANTEL. None of the three has a patient or a conversation. */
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

/** The accounts that come after all others, and change nothing in their draws. */
export const COMPTES_ANNEXES: Partial<Record<EditionCode, Compte[]>> = {
  KESTRAL: [DELEGUES.KESTRAL],
  MIRVO: [DELEGUES.MIRVO],
  DANTEL: Object.values(CABINET),
};
