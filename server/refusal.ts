/** What the app shows when the server says no; thrown, so that a transaction is undone. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    readonly chinese: string,
    readonly english: string,
  ) {
    super(english);
  }

  in = (language: string) => (language.startsWith('zh') ? this.chinese : this.english);
}

export function refuse(code: number, chinese: string, english: string): never {
  throw new Refusal(code, chinese, english);
}
