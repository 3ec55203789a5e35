/** The user pool's own errors that screens tell apart by name. */
const CognitoErrorCodes = [
  'UserNotConfirmedException',
  'UserLambdaValidationException',
  'NotAuthorizedException',
  'InvalidPasswordException',
  'UserNotFoundException',
  'ResourceNotFoundException',
  'UsernameExistsException',
  'InvalidParameterException',
  'CodeMismatchException',
  'LimitExceededException',
  'TooManyRequestsException',
] as const;

export type PoolError =
  | { kind: 'known'; name: (typeof CognitoErrorCodes)[number]; message: string }
  | { kind: 'blocked'; incidentId: string }
  | { kind: 'other'; name: string; message: string };

/**
 * Parses a user pool error. The firewall in front of the pool responds with a JSON string instead of an error name.
 */
export function poolError(error: unknown): PoolError {
  const { code, message } = (error ?? {}) as { code?: unknown; message?: unknown };
  const name = typeof code === 'string' ? code : '';
  const text = typeof message === 'string' ? message : '';
  const known = CognitoErrorCodes.find((listed) => listed === name);
  if (known) return { kind: 'known', name: known, message: text };
  try {
    const answer = JSON.parse(name) as { code?: unknown; incident_id?: unknown } | null;
    if (Number(answer?.code) === 429)
      return { kind: 'blocked', incidentId: String(answer?.incident_id ?? '') };
  } catch {
    // Neither a listed name nor a firewall's response.
  }
  return { kind: 'other', name, message: text };
}
