/** An exception as the real service names it. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message = code,
  ) {
    super(message);
  }
}

export const wrongPassword = () => new Refusal('NotAuthorizedException', 'Incorrect username or password.');
