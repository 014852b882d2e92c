import { clipboard } from '@/platform/clipboard';
import { showToast } from '../GenericFunctions';
import { plainAction } from './plainAction';

export const copyText = (text: string) =>
  plainAction({ name: 'copyText', failure: 'Le texte n’a pas pu être copié.' }, async () => {
    await clipboard.write(text);
    showToast('Texte copié dans le presse-papier');
  });
