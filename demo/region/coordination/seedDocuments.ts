/*
 * Builds the first attachments of two known records from short drafts. Each draft becomes a stored
 * file and a matching attachment record, tied together by the file key. The caller receives the
 * records with their patient's identifier. File contents are described by a function rather than
 * built while seeding.
 */
import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import { createPdf, layOut } from '../files/pdf';
import { createPagePng } from '../files/png';
import { attachmentCategoriesOf } from './attachmentCategories';
import { type Dossier, knownDossier } from './dossiers';
import { daysFromNow, nextId, type Place } from './records';
import { storeFile } from './storedFiles';
import { knownUser, signedBy } from './users';

/**
 * The category is given by its label, and the last element overrides any field of the finished
 * attachment.
 */
type Draft = [Label: string, FileName: string, category: string | null, more?: Partial<Attachment>];

const MANY = 300;

/**
 * An edition without the record gets an empty list, so callers can spread the result without a
 * check.
 */
function plant(place: Place, dossier: Dossier | undefined, drafts: Draft[]) {
  if (!dossier) return [];
  const categories = attachmentCategoriesOf(place);
  return drafts.map(([Label, FileName, name, more], index) => {
    const category = categories.find((one) => one.Label === name);
    // The extension decides both the MIME type and the generator used below, so the two agree.
    const isPicture = FileName.endsWith('.png');
    const MimeType = isPicture ? 'image/png' : 'application/pdf';
    const lines = [`Dossier ${dossier.id}`, 'Document de démonstration.'];
    // The page is drawn when this function is called, which keeps 300 seeded files cheap. A
    // picture shows just the first page of the layout.
    const read = () => (isPicture ? createPagePng(layOut(Label, lines)[0]) : createPdf(Label, lines));
    // Dates go back one day per draft: the first was created 2 days ago and issued 4 days ago, the
    // 300th created 301 days ago. The doctor signs by default; `more` comes last, so the nurse's
    // signature can replace his.
    const record: Attachment = {
      Id: nextId(place),
      FileKey: storeFile(place, { typeMime: MimeType, read, patientId: dossier.id }),
      Label,
      FileName,
      MimeType,
      CategoryId: category?.Id ?? null,
      CategoryLabel: category?.Label ?? null,
      CreationDate: daysFromNow(-2 - index),
      EmissionDate: `${daysFromNow(-4 - index).slice(0, 10)}T00:00:00`,
      ShareStatus: 'Public',
      IsPrivate: false,
      IsFavorite: false,
      Metadata: [],
      ...signedBy(knownUser(place, 'medecin')),
      ...more,
    };
    return { record, patientId: dossier.id };
  });
}

/**
 * Creates the first documents: one for each mode of sharing and each source in the complete record,
 * and a great many in another.
 */
export function seedDocuments(place: Place) {
  const nurse = signedBy(knownUser(place, 'infirmiere'));
  const locum = signedBy(knownUser(place, 'remplacant'));
  const sharedWith = (...people: { CreatorId: number }[]): Partial<Attachment> => ({
    ShareStatus: 'Partagé',
    SharingUsersIdList: people.map(({ CreatorId }) => CreatorId),
  });
  // Each call takes a new number, so no two of these documents name the same source.
  const from = (ShareDomain: string) => ({ ShareDomain, ShareId: nextId(place) });

  // The first two drafts have the same file name, so a name can't serve as a key.
  return [
    ...plant(place, knownDossier(place, 'complet'), [
      ['Biologie de printemps', 'resultats.pdf', 'Résultats', { EmissionDate: '2025-04-03T00:00:00' }],
      ['Biologie d’automne', 'resultats.pdf', 'Résultats', { Comment: 'Créatinine < 90, kaliémie > 5.' }],
      ['Avis du cardiologue', 'avis.pdf', 'Comptes rendus', { ...sharedWith(nurse, locum), IsFavorite: true }],
      ['Réflexions personnelles', 'reflexions.pdf', null, { ShareStatus: 'Privé', IsPrivate: true }],
      ['Consignes au remplaçant', 'consignes.pdf', 'Courriers', sharedWith(locum)],
      ['Photo de la plaie', 'plaie.png', 'Autres', { ...nurse, ...from('PatientStepWorkflow') }],
      ['Ordonnance de sortie', 'sortie.pdf', 'Prescriptions', from('PatientStepAlert')],
      ['Convocation en gériatrie', 'convocation.pdf', 'Administratif', from('Event')],
      ['', 'rapport.pdf', null, { ...from('PatientReport'), EmissionDate: null }],
    ]),
    ...plant(
      place,
      knownDossier(place, 'volumineux'),
      Array.from({ length: MANY }, (_, index) => [`Bilan n° ${index + 1}`, `bilan-${index + 1}.pdf`, 'Résultats']),
    ),
  ];
}
