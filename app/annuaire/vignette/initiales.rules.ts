/** A person with a name. Members, authors and entries of the directory spell the fields differently. */
export interface PsInitiales {
  initiales?: string | null;
  Libelle?: string | null;
  libelle?: string | null;
  Prenom?: string | null;
  prenom?: string | null;
  NomUsuel?: string | null;
  nomUsuel?: string | null;
  nom?: string | null;
}

const TITLE = /^(Dr\.|M\.|Mlle|Mme|Pr\.)\s/;
const MOST = 5;

export function getInitialesFromPs(ps: PsInitiales): string {
  const names = [ps.Prenom || ps.prenom, ps.NomUsuel || ps.nomUsuel || ps.nom].filter(Boolean);
  const name = ps.Libelle || ps.libelle || names.join(' ');
  const words = name.replace(TITLE, '').split(/\s+/).filter(Boolean);
  return words
    .slice(0, MOST)
    .map((word) => Array.from(word)[0])
    .join('');
}
