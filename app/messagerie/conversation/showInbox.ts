import { NavigationService } from '@/core/navigation/NavigationService';
import { closeCreation, CREATION_SCREENS } from '../workflow/creationScreens';
import { THREAD_SCREENS } from './closeThread';

/** Goes back to the inbox once a message was sent, or to settings that a notification has interrupted above it. */
export function showInbox(): void {
  const closing = [...CREATION_SCREENS, ...THREAD_SCREENS];
  if (NavigationService.listAbove('BoiteReception').every(({ name }) => closing.includes(name))) {
    NavigationService.navigate('BoiteReception');
    return;
  }
  closeCreation();
  NavigationService.closeAll(THREAD_SCREENS);
}
