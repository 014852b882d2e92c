/*
 * Publishes the legal texts for each edition. A table ties the names of links to texts, the
 * edition's configuration turns a link into a path, and each distinct path becomes one GET answer,
 * in PDF or HTML. The list is built once, when the module loads, but a document is made anew for
 * each request.
 */
import type { Liens } from '@/core/config/environments/types';
import type { EditionCode } from '@/core/config/types';
import type { Answer, Reply } from '../answers/types';
import { createPdf } from '../files/pdf';
import { EDITIONS } from '../seed/seed';
import { escape, page } from './html';
import { pageAnswer, pathOf } from './links';

interface LegalText {
  titre: string;
  paragraphes: string[];
}

const CGU: LegalText = {
  titre: 'Conditions générales d’utilisation',
  paragraphes: [
    'Ces services sont ceux d’une région de démonstration. Aucune de ses personnes n’existe.',
    'Article 1. Les services sont réservés aux professionnels qui participent aux soins d’un patient, et à ce seul usage.',
    'Article 2. Chaque professionnel garde son téléphone, son code et son certificat pour lui seul. Il signale aussitôt la perte de l’un d’eux.',
    'Article 3. Les messages concernent des patients : ils ne sont ni copiés ni transmis hors des services de la région.',
    'Article 4. La messagerie ne remplace pas l’appel des secours.',
  ],
};

const RGPD: LegalText = {
  titre: 'Protection des données personnelles',
  paragraphes: [
    'Les données de cette région sont inventées au démarrage et disparaissent avec elle.',
    'Un professionnel peut demander à lire, à corriger ou à effacer ce qui le concerne.',
  ],
};

const MENTIONS: LegalText = {
  titre: 'Mentions légales',
  paragraphes: ['Région de démonstration, 1 place de la Grande-Louche, 00100 Valbrume.'],
};

/**
 * A link that isn't named here gets no document from this table.
 */
const TEXTS: Partial<Record<keyof Liens, LegalText>> = {
  VORNE_CGU: CGU,
  CGU_PDF: CGU,
  CGU_LINK: CGU,
  RGPD_PDF: RGPD,
  MentionsLegales_PDF: MENTIONS,
};

const asPdf = ({ titre, paragraphes }: LegalText): Reply => ({
  headers: { 'Content-Type': 'application/pdf' },
  body: createPdf(titre, paragraphes),
});

/**
 * The paragraphs become markup here, so they are escaped; the PDF gets them as they are.
 */
const asPage = ({ titre, paragraphes }: LegalText): Reply =>
  page({ title: titre, body: paragraphes.map((paragraph) => `<p>${escape(paragraph)}</p>`).join('') });

function documentsOf(edition: EditionCode): Answer[] {
  // Several links may lead to the same document.
  const byPath = new Map<string, LegalText>();
  for (const [link, text] of Object.entries(TEXTS)) {
    const path = pathOf(edition, link as keyof Liens);
    // A link without a path in this edition is passed over. If the three CGU links share one path,
    // the map keeps one entry and one answer results; if links to different texts shared a path,
    // the later one in TEXTS would win.
    if (path) byPath.set(path, text);
  }
  // The ending of the path chooses the format, not the name of the link: CGU_PDF with a path that
  // doesn't end in ".pdf" is shown as a page.
  return [...byPath].map(([path, text]) =>
    pageAnswer(edition, 'GET', path, () => (path.endsWith('.pdf') ? asPdf(text) : asPage(text))),
  );
}

export const documentPages: Answer[] = EDITIONS.flatMap(documentsOf);
