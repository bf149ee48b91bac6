/** The device's storage, as far as sync needs it. */
export interface Store {
  read(key: string): string | null;
  /** Answers whether the text is there afterwards. */
  write(key: string, text: string): boolean;
  keys(): string[];
}
