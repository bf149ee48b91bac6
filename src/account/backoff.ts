const FIRST_MS = 30_000;
const LONGEST_MS = 900_000;

/** What was refused rests for a while, and after each further refusal twice as long. */
export class Backoff {
  private readonly resting = new Map<string, { until: number; ms: number }>();

  add(key: string, now: number): void {
    const ms = Math.min((this.resting.get(key)?.ms ?? FIRST_MS / 2) * 2, LONGEST_MS);
    this.resting.set(key, { until: now + ms, ms });
  }

  /** A clock that was set back must not make it rest for years. */
  rests(key: string, now: number): boolean {
    const rest = this.resting.get(key);
    return rest !== undefined && now < rest.until && now >= rest.until - rest.ms;
  }

  end(key: string): void {
    this.resting.delete(key);
  }

  clear(): void {
    this.resting.clear();
  }
}
