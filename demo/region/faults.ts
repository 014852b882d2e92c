/** What a tester may do to single answers: each rule meets the requests whose path holds its text. */
export interface Fault {
  path: string;
  /** How many requests it meets; all of them when absent. */
  times?: number;
  delay?: number;
  status?: number;
  /** Sent in place of the answer's body. */
  body?: string;
  /** Closes the connection without an answer. */
  cut?: boolean;
  /** The region does first what it is asked: only its answer suffers. */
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
