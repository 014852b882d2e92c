import { PALETTES } from './colors';

test.each(Object.entries(PALETTES))('%s: pale tints can be made of its colours', (edition, palette) => {
  // VORNE's components make no pale tint of its danger colour.
  const tinted = edition === 'VORNE' ? [palette.PRIMARY_COLOR] : [palette.PRIMARY_COLOR, palette.DANGER_COLOR];
  for (const color of tinted) expect(color).toMatch(/^#[0-9a-f]{6}$/i);
});
