/*
 * Checks values against TypeBox schemas with Ajv and joins the failures into one message,
 * compiling each schema object once.
 */
import type { TSchema } from '@sinclair/typebox';
import { Ajv, type ValidateFunction } from 'ajv';

const ajv = new Ajv({ allErrors: true, strict: false });
const compiled = new Map<TSchema, ValidateFunction>();

/** The validation errors of a value as a message; null when it is valid. */
export function faultsOf(schema: TSchema, value: unknown): string | null {
  let validate = compiled.get(schema);
  if (!validate) compiled.set(schema, (validate = ajv.compile(schema)));
  if (validate(value)) return null;
  const faults = (validate.errors ?? []).map(({ instancePath, message, params }) => {
    // Ajv's text for an unexpected property does not name it, so the name is taken from the
    // error's parameters.
    const name = (params as { additionalProperty?: string }).additionalProperty;
    return `${instancePath || '/'} ${message}${name ? `: ${name}` : ''}`;
  });
  return faults.join('; ');
}
