import { isKestral, isMIRVO } from '../config/featureSwitchboard';

type Text = string | null | undefined;

/** The birth place as it is written after a patient's name. */
export function ConstructBirthPlace(city: Text, postcode: Text, country: Text): string {
  if (!city) return country ? ` - ${country}` : '';
  return ` - ${city}${postcode ? ` - ${postcode}` : ''}, ${country ?? ''}`;
}

/** The birth place with the code of its commune or, for a birth abroad, of its country. */
export function displayBirthPlaceIso(city: Text, codeInsee: Text, country: Text): string {
  const place = country ?? '';
  if (!codeInsee) return city ? `${city}, ${place}` : place;
  if (codeInsee === '99999') return 'Inconnu (99999)';
  if (!codeInsee.startsWith('99')) return `${city ?? ''} (${codeInsee}), ${place}`;
  return `${city ? `${city}, ` : ''}${place} (${codeInsee})`;
}

export const displayCity = (city: Text, postcode: Text, codeInsee: Text): string =>
  postcode && codeInsee ? `${city ?? ''} - ${postcode} (${codeInsee})` : (city ?? '');

function cityAndPostcode(city: Text, postcode: Text): string | null {
  if (city && postcode) return `${city} - ${postcode}`;
  return city || postcode || null;
}

/** A patient's birth place; null when nothing is known of it. */
export function getPatientDisplayBirthPlace(
  placeOfBirth: Text,
  birthPlace: Text,
  postcode: Text,
  country: Text,
  city: Text,
): string | null {
  if (isKestral || isMIRVO) {
    if (placeOfBirth || birthPlace) return placeOfBirth || birthPlace || null;
    if (country?.toLowerCase() !== 'france') return country || null;
    return city ? `${cityAndPostcode(city, postcode)}, ${country}` : country;
  }
  const isAbroad = /^(99|00)/.test(postcode ?? '');
  return isAbroad && country ? country : cityAndPostcode(city, postcode);
}
