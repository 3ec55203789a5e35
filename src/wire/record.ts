import { Type, type Static, type TObject, type TProperties, type TSchema } from '@sinclair/typebox';

export { Type, type Static };

/** A JSON object with exactly these fields: a misspelt or unknown one is an error in both app and backend. */
export function record<T extends TProperties>(members: T): TObject<T> {
  return Type.Object(members, { additionalProperties: false });
}

export const text = Type.String();
export const optional = Type.Optional;
export const nullable = <T extends TSchema>(schema: T) => Type.Union([schema, Type.Null()]);
export const list = Type.Array;
export const oneOf = <T extends string[]>(...texts: [...T]) =>
  Type.Unsafe<T[number]>({ type: 'string', enum: texts });

/** Flags that are sent as strings. */
export const yesNo = oneOf('Y', 'N');
export const lowerYesNo = oneOf('yes', 'no');
