import { deviceInfo } from '@/platform/deviceInfo';

/** Phones of this maker measure header titles too short and cut their last letters. */
const isPadded = deviceInfo.getBrand().toLowerCase() === 'oneplus' || deviceInfo.getModel().startsWith('ONEPLUS');

/** The title as a stack screen's header shows it. */
export function getText(title: string): string {
  return isPadded ? title + ' '.repeat(Math.floor(title.length / 3)) : title;
}
