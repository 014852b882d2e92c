import { toPushMessage } from './toPushMessage';

const data = { type: 'message', idConversation: '12' };

test.each([
  [
    'Android',
    {
      content: { title: 'Titre', body: 'Texte' },
      trigger: { remoteMessage: { data, notification: { title: 'Titre' } } },
    },
    { data, payload: undefined, notification: { title: 'Titre', body: undefined } },
  ],
  [
    'Android, silent: the content repeats the data',
    { content: { title: null, body: null, data }, trigger: { remoteMessage: { data, notification: null } } },
    { data, payload: undefined, notification: undefined },
  ],
  [
    'Android, tapped in the tray',
    { content: { title: 'Titre', data }, trigger: null },
    { data, payload: undefined, notification: { title: 'Titre', body: undefined } },
  ],
  [
    'iOS, beside the entry of the system',
    {
      content: { title: 'Titre', body: 'Texte', data: null },
      trigger: { type: 'push', payload: { aps: { alert: 'x' }, type: 'message', idConversation: 12 } },
    },
    { data, payload: undefined, notification: { title: 'Titre', body: 'Texte' } },
  ],
  [
    'a sender without a data object',
    { content: { body: 'Texte' }, trigger: { payload: { aps: {}, payload: '{"type":"visio"}' } } },
    { data: undefined, payload: '{"type":"visio"}', notification: { title: undefined, body: 'Texte' } },
  ],
])('reads a message of %s', (_name, request, expected) => {
  expect(toPushMessage(request)).toEqual(expected);
});
