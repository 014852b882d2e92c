// A process reads its time zone only once: each zone is tested in a process of its own.
import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

const SCRIPT = `
  const tasks = require('./app/nimbra/tasks/taskDates.rules');
  const { getEventsByDay } = require('./app/nimbra/agenda/calendar.rules');
  const { createRule } = require('./app/nimbra/agenda/recurrence.rules');
  const { formatDate } = require('./app/core/dates');
  const local = (date) => formatDate(date).format('YYYY-MM-DD HH:mm');

  console.log(JSON.stringify(JSON.parse(process.argv[1]).map(([eve, day, next]) => {
    const due = tasks.formatDateToJson(new Date(next + 'T00:30'));
    const reminder = tasks.readTaskDate(tasks.getReminderDate(due, '2'));
    return {
      due: local(tasks.readTaskDate(due)),
      reminder: local(reminder),
      days: tasks.daysBetweenDates(reminder, tasks.readTaskDate(due)),
      bareDay: local(tasks.readTaskDate(day)),
      dayAfter: local(createRule(day).DateFin),
      listedOn: Object.keys(getEventsByDay([{ DateDebut: new Date(day + 'T23:30').toISOString() }], [], null)),
    };
  })));
`;

/** The days on which the clocks of Paris change, with the days before and after. */
const CHANGES = [
  ['2025-03-29', '2025-03-30', '2025-03-31'],
  ['2025-10-25', '2025-10-26', '2025-10-27'],
];

test.each(['Europe/Paris', 'Pacific/Tahiti', 'Pacific/Noumea'])('days are those of the calendar in %s', (TZ) => {
  const said = execFileSync(process.execPath, ['--import', 'tsx', '-e', SCRIPT, JSON.stringify(CHANGES)], {
    cwd: join(__dirname, '..'),
    env: { ...process.env, TZ },
    encoding: 'utf8',
  });
  expect(JSON.parse(said)).toEqual(
    CHANGES.map(([eve, day, next]) => ({
      due: `${next} 00:30`,
      reminder: `${eve} 00:30`,
      days: 2,
      bareDay: `${day} 00:00`,
      dayAfter: `${next} 00:00`,
      listedOn: [day],
    })),
  );
});
