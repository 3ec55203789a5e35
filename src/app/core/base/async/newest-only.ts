/** Tells the newest of several overlapping loads from the older ones, whose results must be dropped. */
export class NewestOnly {
  private newest = 0;
  private shown = 0;

  /** Starts a load. The returned function says whether it is still the newest one. */
  start(): () => boolean {
    const load = ++this.newest;
    return () => load === this.newest;
  }

  /**
   * Like `start`, for loads whose callers each wait for a result: an older one counts too, unless a newer one has arrived
   * before it. Call the returned function once, with the response.
   */
  startInTurn(): () => boolean {
    const load = ++this.newest;
    return () => {
      if (load < this.shown) return false;
      this.shown = load;
      return true;
    };
  }

  /** Makes every running load an old one. */
  cancel(): void {
    this.newest++;
  }
}
