import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { SIZES, type Sizes } from './seed/seed';
import { startRegion } from './servers';

const SIZE_NAMES = Object.keys(SIZES) as (keyof Sizes)[];

const { values } = parseArgs({
  options: {
    // 0 chooses a free port.
    secured: { type: 'string', default: '7443' },
    public: { type: 'string', default: '7444' },
    control: { type: 'string', default: '7445' },
    // The amount of data in each edition, such as `--conversations 5000`.
    ...Object.fromEntries(SIZE_NAMES.map((name) => [name, { type: 'string', default: String(SIZES[name]) }] as const)),
    // Answers as another operator's servers might.
    'other-answers': { type: 'boolean', default: false },
    folder: { type: 'string', default: join(__dirname, '../../.region') },
  },
});

const given: Record<string, unknown> = values;

void startRegion({
  secured: Number(values.secured),
  public: Number(values.public),
  control: Number(values.control),
  folder: values.folder,
  otherAnswers: values['other-answers'],
  sizes: Object.fromEntries(SIZE_NAMES.map((name) => [name, Number(given[name])])),
}).then(({ address }) => {
  // The program that started the region reads this line.
  console.log(JSON.stringify(address));
});
