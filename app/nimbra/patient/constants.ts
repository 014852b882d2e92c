import { COLORS } from '@/core/config/colors';

// Each list is in the order in which it is shown. Pickers read `Label` and `Value`, other
// components keys in lower case.

const named = (...labels: string[]) => labels.map((Label) => ({ Label, Value: Label }));

// Identity

export const sexePicker = [
  { Label: 'Homme', Value: 'M' },
  { Label: 'Femme', Value: 'F' },
  { Label: 'Indéterminé', Value: 'U' },
] as const;

export const pieceIDPicker = [
  { Label: "Carte d'identité", Value: 'CNI' },
  { Label: 'Passeport', Value: 'PASSEPORT' },
  { Label: 'Livret de famille - mineur uniquement', Value: 'LIVRET_FAMILLE' },
  { Label: 'Acte de naissance - mineur uniquement', Value: 'ACTE_NAISSANCE' },
  { Label: 'Titre de séjour', Value: 'TITRE_SEJOUR' },
] as const;

/** The last choice asks for a typed text. */
export const consentRepresententPicker = named(
  ...['Patient', 'Curateur', 'Personne de confiance', 'Professionnel', "Titulaire de l'autorité parentale"],
  ...['Tuteur légal', 'Autre'],
);

export const typeDates = [
  { label: 'Date de naissance', value: 'DATE_NAISSANCE' },
  { label: 'Année', value: 'ANNEE' },
  { label: 'Âge', value: 'AGE' },
] as const;

/** The criteria of the patient search. Each value is a field of `patientInCreation`. */
export const listCriterias = [
  { label: 'Nom', value: 'BirthLastName' },
  { label: 'Prénom', value: 'BirthFirstName' },
  { label: 'Sexe', value: 'Sexe' },
  { label: 'Date de naissance', value: 'BirthDate' },
  { label: 'Année', value: 'YearOfBirth' },
  { label: 'Âge', value: 'Age' },
  { label: 'Pays', value: 'BirthCountry' },
  { label: 'Ville', value: 'BirthCity' },
  { label: 'Ville de résidence', value: 'CityOfResidence' },
] as const;

export const typesPhone = named('Bureau', 'Mobile', 'Domicile', 'Fax');

export const liensUsagerPicker = named(
  ...['Ami(e)', 'Beau fils', 'Belle fille', 'Beau frère', 'Belle sœur', 'Belle mère', 'Beau père', 'Concubin(e)'],
  ...['Conjoint(e)', 'Cousin(e)', 'Epoux(se)', 'Fille', 'Fils', 'Frère', 'Sœur', 'Gendre', 'Bru', 'Grand-mère'],
  ...['Grand-père', 'Mère', 'Père', 'Neveu', 'Nièce', 'Oncle', 'Tante', 'Petit-fils', 'Petite-fille', 'Tuteur'],
  ...['Parrain', 'Marraine', 'Voisin(e)', 'Autres (Préciser)'],
);

export const MATRICULES_OPTIONS = [
  { label: 'Monsieur', value: 'Monsieur' },
  { label: 'Madame', value: 'Madame' },
] as const;

export const optionImagePickerPatient = { base64: true, quality: 0.8 } as const;

// Tasks and agenda

export const alertLevel = [
  { label: 'Information', value: 'INFO', color: '#C8CED3' },
  { label: 'Mineure', value: 'LOW', color: '#63c2de' },
  { label: 'Haute', value: 'HIGH', color: '#ffc107' },
  { label: 'Très haute', value: 'VERYHIGH', color: '#f86c6b' },
] as const;

/** `selected` tells whether the filter starts with this status. */
export const statusLevel = [
  { id: '1', label: 'A traiter', value: 0, color: '#ffc107', icon: 'play', selected: true },
  { id: '2', label: 'En cours', value: 1, color: '#63c2de', icon: 'sync', selected: true },
  { id: '3', label: 'Traité', value: 2, color: '#4dbd74', icon: 'check', selected: false },
  { id: '4', label: 'Annulé', value: 3, color: '#f86c6b', icon: 'calendar-minus', selected: false },
] as const;

export const typePicker = [
  { Label: 'Choisir un type', Value: -1 },
  { Label: 'Quotidien', Value: 0 },
  { Label: 'Hebdomadaire', Value: 2 },
  { Label: 'Mensuel', Value: 4 },
] as const;

export const weekPicker = [
  { Label: 'Lundi', Value: 'Monday' },
  { Label: 'Mardi', Value: 'Tuesday' },
  { Label: 'Mercredi', Value: 'Wednesday' },
  { Label: 'Jeudi', Value: 'Thursday' },
  { Label: 'Vendredi', Value: 'Friday' },
  { Label: 'Samedi', Value: 'Saturday' },
  { Label: 'Dimanche', Value: 'Sunday' },
] as const;

export const weekTranslate = weekPicker.map(({ Label, Value }) => ({ name: Label, english: Value, value: false }));

export const xiemePicker = [
  { Label: 'premier', Value: '1' },
  { Label: 'deuxième', Value: '2' },
  { Label: 'troisième', Value: '3' },
  { Label: 'quatrième', Value: '4' },
] as const;

// Documents, notes and news

export const partageOptions = [
  {
    value: 'Public',
    infosDocuments:
      "Le document est accessible à tous les membres du cercle de soins, en fonction de leurs droits d'accès sur les catégories de document.",
    infosFormulaires:
      "L'étape est accessible à tous les membres du cercle de soins et aux utilisateurs ayant accès à ce patient.",
  },
  {
    value: 'Privé',
    infosDocuments:
      'Vous ne partagez pas ce document, vous êtes le seul à y avoir accès, vos délégués ne pourront pas le consulter.',
    infosFormulaires: "L'étape n'est accessible par personne d'autre que moi (mes délégués n'y ont pas accès).",
  },
  {
    value: 'Partagé',
    infosDocuments:
      'Vous partagez ce document avec les destinataires sélectionnés, les utilisateurs délégués auront aussi accès au document.',
    infosFormulaires:
      "Vous partagez cette étape avec les destinataires sélectionnés, les utilisateurs délégués auront aussi accès à l'étape",
  },
] as const;

export const shareIcon = { Public: 'globe-europe', Partagé: 'users', Privé: 'lock' } as const;

export const importanceOptions = [
  { label: 'Normale', value: 0, color: COLORS.INFO_COLOR },
  { label: 'Haute', value: 1, color: COLORS.WARNING_COLOR },
  { label: 'Très haute', value: 2, color: COLORS.DANGER_COLOR },
] as const;

const IMPORTANCE_FILTERS = {
  Title: 'Importance',
  Filters: [
    { label: 'Normal', id: 0, selected: false, icon: 'flag', color: 'black' },
    { label: 'Important', id: 1, selected: false, icon: 'flag', color: 'orange' },
    { label: 'Très important', id: 2, selected: false, icon: 'flag', color: 'red' },
  ],
} as const;

const PARTAGE_FILTERS = {
  Title: 'Partage',
  Filters: [
    { label: 'Privé', id: 5, selected: false, icon: 'lock', color: 'grey' },
    { label: 'Public', id: 6, selected: false, icon: 'globe-europe', color: 'grey' },
    { label: 'Partagé', id: 7, selected: false, icon: 'users', color: 'grey' },
  ],
} as const;

export const newsFilterWithCahierLiaison = [IMPORTANCE_FILTERS, PARTAGE_FILTERS] as const;
export const newsFilterWithoutCahierLiaison = [IMPORTANCE_FILTERS] as const;

/** The texts for the `ShareDomain` of a document. */
export const documentTextSource: Readonly<Record<string, string | undefined>> = {
  PatientStepAlert: 'Tâches',
  PatientReport: 'Rapport',
  Event: 'Événement',
  PatientStepWorkflow: 'Formulaire',
};

// Stays and structures

export const hospitalizationPicker = [
  { Label: 'En cours', Value: 'IN_PROGRESS' },
  { Label: 'A venir', Value: 'IS_COMING' },
  { Label: 'Terminées', Value: 'IN_PAST' },
] as const;

export const structureTypes = [
  { key: 'StructureId', value: 'Structure' },
  { key: 'EtablissementId', value: 'Etablissement' },
  { key: 'UniteId', value: 'Unité/Service' },
] as const;

// Colours

export const dossierStateColor = {
  CLOTURE: COLORS.SUCCESS_COLOR,
  ENCOURS: '#0A76F6',
  PLANIFIE: COLORS.WARNING_COLOR,
  ANNULE: COLORS.DANGER_COLOR,
} as const;

export const identitoVigilanceColor = {
  BRIS_DE_GLACE: '#D72E38',
  AUTO_HABILITATION: COLORS.DANGER_COLOR,
  CONSULTER_DOSSIER: COLORS.SECONDARY_COLOR,
  SYNCHRONISATION_ANNUAIRE: COLORS.DANGER_COLOR,
} as const;
