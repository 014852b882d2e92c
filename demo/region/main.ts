import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { startRegion } from './servers';

const { values } = parseArgs({
  options: {
    // 0 takes any free port.
    secured: { type: 'string', default: '7443' },
    public: { type: 'string', default: '7444' },
    control: { type: 'string', default: '7445' },
    folder: { type: 'string', default: join(__dirname, '../../.region') },
  },
});

void startRegion({
  secured: Number(values.secured),
  public: Number(values.public),
  control: Number(values.control),
  folder: values.folder,
}).then(({ address }) => {
  // Whoever started the region reads this line.
  console.log(JSON.stringify(address));
});
