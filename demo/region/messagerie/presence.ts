/*
 * Remembers when professionals were last connected and which absences they announced. A connection
 * date is made up at the first question about a person and then kept, so that later answers agree,
 * until note replaces it with the present moment. Absences are first taken from the people given
 * at the start and can then be set or removed. describe joins both into one status.
 */
import type { InfosStatutPs } from '@/api/professionnel.types';
import type { AbsencePs } from '@/api/v2/ProfessionnelClient.types';
import type { Professionnel } from '../seed/people';
import { createRandom } from '../seed/random';
import { toIsoOrNull } from './dates';

const DAY = 24 * 3600 * 1000;

/** Knows when professionals were last connected, and who is absent. */
export class Presence {
  /**
   * Null is a known answer, "never connected", while a missing entry means that no date was drawn
   * yet. lastSeen must therefore test for undefined.
   */
  private readonly seen = new Map<string, number | null>();
  private readonly absences = new Map<string, AbsencePs>();

  constructor(people: readonly Professionnel[] = []) {
    // These absences run from one day before the start until 30 days after it, so they are already
    // under way when the region opens.
    const [DateDebutAbsence, DateFinAbsence] = [-DAY, 30 * DAY].map((delay) =>
      new Date(Date.now() + delay).toISOString(),
    );
    for (const { idTechPs, fiche } of people) {
      if (fiche?.absence)
        this.absences.set(idTechPs, { MessageAbsence: fiche.absence, DateDebutAbsence, DateFinAbsence });
    }
  }

  /** When a professional was last connected; null if he never was. */
  private lastSeen({ idTechPs, traits, particularite, fiche }: Professionnel): number | null {
    let date = this.seen.get(idTechPs);
    if (date === undefined) {
      const random = createRandom(`présence ${idTechPs}`);
      // A known particularity or a fiche settles this without a draw. The draws follow one another
      // on the same generator, so changing their order or number can change the dates that come
      // out.
      const isRegular = particularite !== undefined || fiche !== undefined || random.chance(0.7);
      const isUnknown = traits.estInactif || (!isRegular && random.chance(0.4));
      // If next gives 0.5, a regular person was last seen 10 days ago and another one 150 days
      // ago.
      date = isUnknown ? null : Date.now() - random.next() * (isRegular ? 20 : 300) * DAY;
      this.seen.set(idTechPs, date);
    }
    return date;
  }

  /**
   * An old date isn't enough, only null is. After a call of note the person is no longer inactive.
   */
  isInactive(person: Professionnel): boolean {
    return this.lastSeen(person) === null;
  }

  note({ idTechPs }: Professionnel): void {
    this.seen.set(idTechPs, Date.now());
  }

  setAbsence({ idTechPs }: Professionnel, absence: AbsencePs | null): void {
    if (absence) this.absences.set(idTechPs, absence);
    else this.absences.delete(idTechPs);
  }

  /** A professional's absence, even if it hasn't begun yet. */
  absenceOf({ idTechPs }: Professionnel): AbsencePs | undefined {
    return this.absences.get(idTechPs);
  }

  describe(person: Professionnel): InfosStatutPs {
    const { idTechPs } = person;
    const absence = this.absences.get(idTechPs);
    // Both limits belong to the absence. One that is planned, over or has an unreadable date is
    // still stored, but gives no message here.
    const isAbsent =
      absence !== undefined &&
      Date.parse(absence.DateDebutAbsence) <= Date.now() &&
      Date.parse(absence.DateFinAbsence) >= Date.now();
    return {
      idTechPS: idTechPs,
      isAbsent,
      libelleAbsence: isAbsent ? absence.MessageAbsence : null,
      derniereConsultationMessagerie: toIsoOrNull(this.lastSeen(person)),
      dernierMailMss: null,
      IsIgnore: false,
    };
  }
}
