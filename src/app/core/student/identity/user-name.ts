/** The user pool's user name for an e-mail. The rule must never change: all existing accounts are stored under it. */
export async function userNameOf(email: string): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(email.toLowerCase()));
  return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** A password that nobody ever sees or types, in the form that the pool asks for. */
export function oneTimePassword(): string {
  const random = Array.from(crypto.getRandomValues(new Uint8Array(24)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  );
  return `Aa1!${random.join('')}`;
}
