/** Without a delay it resolves in the next task, so that the browser can paint in between. */
export const wait = (delayMs = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, delayMs));
