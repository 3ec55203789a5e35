/** The query of one URL, in the order in which its pairs are pushed. */
export class QueryString {
  private readonly pairs: string[] = [];

  push(name: string, value: unknown): void {
    this.pairs.push(`${name}=${encodeURIComponent(String(value))}`);
  }

  toString(): string {
    return this.pairs.join('&');
  }
}
