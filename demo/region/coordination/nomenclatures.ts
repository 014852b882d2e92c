/*
 * Supplies the reference lists that forms choose from. Countries and form choices are fixed
 * constants, while the communes are put together at each call from the towns of the region's seed
 * plus some fixed entries.
 */
import type { Commune, Country } from '@/nimbra/services/CreatePatientService.types';
import type { Place } from './records';

export const COUNTRIES: Country[] = Object.entries({
  FRANCE: '99100',
  PORTUGAL: '99139',
  BELGIQUE: '99131',
  ALLEMAGNE: '99109',
  SENEGAL: '99341',
  MAROC: '99350',
  'AFRIQUE DU SUD': '99303',
  CANADA: '99401',
  INCONNU: '99999',
}).map(([Libelle, CodeInsee]) => ({ Libelle, CodeInsee }));

/** A commune that no longer exists. Another one absorbed it and took over its code. */
export const ENDED_COMMUNE = { Name: 'Grelot-le-Vieux', CP: '00900', CodeInsee: '00901', EndDate: '31/12/1972' };
/**
 * It has the same code as the ended commune and starts the day after that one ends, so a code
 * alone doesn't identify a commune: the date is needed too.
 */
export const MERGED_COMMUNE = { Name: 'Grelot-sur-Lune', CP: '00910', CodeInsee: '00901', StartDate: '01/01/1973' };

/**
 * The flag is set in the map, so a town added inside the inner list counts as a birth city;
 * Grelot-Plage stays outside it.
 */
export const communesOf = ({ region }: Place): Commune[] => [
  ...[
    ...region.seed.lieux.map(({ ville, codePostal, codeInsee }) => ({
      Name: ville,
      CP: codePostal,
      CodeInsee: codeInsee,
    })),
    ...[ENDED_COMMUNE, MERGED_COMMUNE, { Name: 'INCONNUE', CP: '00000', CodeInsee: '00999' }],
  ].map((commune) => ({ ...commune, IsBirthCity: true })),
  { Name: 'Grelot-Plage', CP: '00920', CodeInsee: '00902', IsBirthCity: false },
];

/** The lists of choices, by key. */
export const FORM_LISTS: Record<string, { Key: string; Label: string; IsHidden: boolean }[] | undefined> = {
  LIEUX_DECES: [
    { Key: 'DOMICILE', Label: 'Domicile', IsHidden: false },
    { Key: 'HOSPICE', Label: 'Hospice', IsHidden: true },
    { Key: 'HOPITAL', Label: 'Établissement de santé', IsHidden: false },
    { Key: 'EHPAD', Label: 'EHPAD', IsHidden: false },
  ],
};
