import { deviceInfo } from '@/platform/deviceInfo';

/** Phones of this brand measure header titles too short and cut off their last letters: blanks make up for that. */
const isPadded = deviceInfo.getBrand().toLowerCase() === 'oneplus' || deviceInfo.getModel().startsWith('ONEPLUS');

/** The title, lengthened where the phone would cut it. */
export function getText(title: string): string {
  return isPadded ? title + ' '.repeat(Math.floor(title.length / 3)) : title;
}
