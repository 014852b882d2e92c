import { randomUUID } from 'node:crypto';

/** Keeps things for some minutes under a random text. Whoever knows the text can fetch them. */
export class Tickets<T> {
  private readonly held = new Map<string, { value: T; until: number }>();

  constructor(private readonly minutes: number) {}

  issue(value: T): string {
    const now = Date.now();
    for (const [id, { until }] of this.held) if (until <= now) this.held.delete(id);
    const id = randomUUID();
    this.held.set(id, { value, until: now + this.minutes * 60_000 });
    return id;
  }

  read(id: unknown): T | undefined {
    const ticket = this.held.get(String(id));
    return ticket && ticket.until > Date.now() ? ticket.value : undefined;
  }

  /** Gives a thing and removes it, so that it can be fetched only once. */
  take(id: unknown): T | undefined {
    const value = this.read(id);
    this.held.delete(String(id));
    return value;
  }
}
