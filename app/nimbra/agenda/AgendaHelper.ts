/*
 * Turns a recurrence rule into a sentence, after translating its week days in parallel.
 */
import type { EvenementRecurrent } from '../services/EventService.types';
import { i18nService } from '../services/i18nService';
import { describeRule, getRuleDays } from './recurrence.rules';

export class AgendaHelper {
  /** Describes in a sentence how an event repeats. */
  async constructInfoLabel(rule: EvenementRecurrent | null | undefined): Promise<string | undefined> {
    if (!rule) return undefined;
    // A failed translation yields undefined for that day. Without the catch, one failure would
    // reject Promise.all and lose the whole sentence.
    const translate = (day: string) => new i18nService().traduceInfo(day).catch(() => undefined);
    return describeRule(rule, await Promise.all(getRuleDays(rule.DayWeekDays).map(translate)));
  }
}
