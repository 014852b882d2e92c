import { nameAbsent, replaceMentions } from './mentions';

const members = [
  { idTechPs: 12, nom: 'Dr Brume' },
  { idTechPs: '123', nom: 'Dr $& Tisane' },
  { idTechPs: 'everyone', nom: 'tous' },
  { nom: 'sans compte' },
];
const write = (text: string) => replaceMentions(text, members, ({ nom }) => nom);

test.each([
  ['@tagps_12 et @tagps_123, puis @tagps_12', 'Dr Brume et Dr $& Tisane, puis Dr Brume'],
  ['@tagps_everyone : réunion', 'tous : réunion'],
  ['@tagps_124 suit le nom', 'Dr Brume4 suit le nom'],
  ['@tagps_99 est parti', '@tagps_99 est parti'],
  ['jean@example', 'jean@example'],
])('%s', (text, expected) => expect(write(text)).toBe(expected));

test('an entry that is used up leaves the next token, and never lends it the name of somebody else', () => {
  const mentions = [members[0], members[1]];
  const text = '@tagps_123 @tagps_123 @tagps_12 @tagps_12';
  expect(replaceMentions(text, mentions, ({ nom }) => nom, 'onceEach')).toBe(
    'Dr $& Tisane @tagps_123 Dr Brume @tagps_12',
  );
});

test('only who gets the message stays mentioned', () => {
  const mentions = [
    { idTechPs: 12, nom: 'Dr Brume' },
    { idTechPs: 123, nom: 'Dr Tisane' },
    { idTechPs: 'everyone', nom: 'tous' },
  ];
  const text = '@tagps_12 part, @tagps_123 reste, @tagps_everyone lit';
  expect(nameAbsent(text, mentions, ['123'])).toBe('Dr Brume part, @tagps_123 reste, @tagps_everyone lit');
});
