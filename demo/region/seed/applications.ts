/** A web application of the region, as a tile of the portal. */
export interface Application {
  nom: string;
  couleur: readonly [red: number, green: number, blue: number];
  /** The links: paths on the region's web site, or full addresses of other sites. */
  liens: { libelle: string; adresse: string }[];
}

export const APPLICATIONS: Application[] = [
  {
    nom: 'Dossier patient',
    couleur: [36, 90, 141],
    liens: [
      { libelle: 'Rechercher un patient', adresse: '/dossier/rechercher' },
      { libelle: 'Ajouter un patient', adresse: '/dossier/creer' },
    ],
  },
  { nom: 'Imagerie', couleur: [98, 62, 150], liens: [{ libelle: 'Ouvrir', adresse: '/imagerie' }] },
  { nom: 'Téléexpertise', couleur: [20, 130, 110], liens: [{ libelle: 'Ouvrir', adresse: '/teleexpertise' }] },
  { nom: 'Réunions de concertation', couleur: [190, 90, 30], liens: [{ libelle: 'Ouvrir', adresse: '/rcp' }] },
  { nom: 'Aide', couleur: [120, 120, 130], liens: [{ libelle: 'Ouvrir', adresse: 'https://aide.region.example/' }] },
  { nom: 'Bientôt disponible', couleur: [170, 170, 180], liens: [] },
];
