/** Tells the newest of several overlapping loads from the older ones, whose results must be dropped. */
export class NewestOnly {
  private newest = 0;

  /** Starts a load. The returned function says whether it is still the newest one. */
  start(): () => boolean {
    const load = ++this.newest;
    return () => load === this.newest;
  }

  /** Makes every running load an old one. */
  cancel(): void {
    this.newest++;
  }
}
