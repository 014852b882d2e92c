import { alert } from '../alert';
import { clipboard } from '../clipboard';
import type { ShareText } from './types';

export const shareText: ShareText = ({ title = '', message }) =>
  new Promise((resolve) =>
    alert(title, message, [
      { text: 'Fermer', style: 'cancel', onPress: () => resolve() },
      { text: 'Copier', onPress: () => resolve(clipboard.write(message)) },
    ]),
  );
