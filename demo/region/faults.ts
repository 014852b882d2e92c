/** A disturbance of the region's answers: it applies to requests whose path contains its text. */
export interface Fault {
  path: string;
  /** How many requests it disturbs; by default all. */
  times?: number;
  delay?: number;
  status?: number;
  /** Sent in place of the answer's body. */
  body?: string;
  /** Closes the connection without an answer. */
  cut?: boolean;
  /** The region carries out the request first: only its answer is disturbed. */
  late?: boolean;
}

export class Faults {
  private rules: Fault[] = [];

  add(fault: Fault): void {
    this.rules.push({ ...fault });
  }

  clear(): void {
    this.rules = [];
  }

  take(path: string): Fault | undefined {
    const rule = this.rules.find((fault) => path.includes(fault.path) && fault.times !== 0);
    if (rule?.times) rule.times -= 1;
    return rule;
  }
}
