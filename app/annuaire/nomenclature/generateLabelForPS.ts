import { isLongLabelsDestinataires } from '@/core/config/featureSwitchboard';

type Named = { nom?: string | null } | string | null;

/** A person with a name: from the directory, a conversation or a draft. */
export interface PsToLabel {
  libelle?: string | null;
  nom?: string | null;
  prenom?: string | null;
  specialite?: Named;
  profession?: Named;
}

export interface LabelPS {
  nomPrenom: string;
  profession: string;
}

const nomOf = (record: Named | undefined) => (record && typeof record === 'object' ? record.nom : undefined);

function getProfession({ specialite, profession }: PsToLabel): string {
  if (specialite && typeof specialite === 'string') return `(${specialite})`;
  const noms = [nomOf(profession), nomOf(specialite)].filter(Boolean);
  return noms.length > 0 ? `(${noms.join(' - ')})` : '';
}

function getShortName({ nom, prenom }: PsToLabel): string {
  return nom && prenom ? `${prenom[0]}. ${nom}` : nom || prenom || '';
}

/** The texts that name a recipient or a member of a conversation. */
export function generateLabelForPS(ps: PsToLabel): LabelPS {
  if (!isLongLabelsDestinataires) return { nomPrenom: ps.libelle || getShortName(ps), profession: '' };
  return { nomPrenom: ps.libelle || `${ps.prenom ?? ''} ${ps.nom ?? ''}`, profession: getProfession(ps) };
}
