import { alert } from '../alert';
import type { OpenAppSettings } from './types';

export const openAppSettings: OpenAppSettings = async () =>
  alert('Réglages', 'Sur un téléphone, les réglages de l’application s’ouvrent ici.');
