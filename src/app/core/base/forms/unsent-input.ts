import { Injectable } from '@angular/core';

/**
 * What the student has typed and not sent yet, so that it is there again when they come back to the page. It holds only
 * the fields that they changed: the others show what the backend says.
 */
@Injectable({ providedIn: 'root' })
export class UnsentInput {
  private readonly forms = new Map<string, Map<string, unknown>>();

  /**
   * The changed fields by name. `form` names the page and the record that it edits, such as "enquiry/4711". Clear the
   * map once the form is sent.
   */
  of<Value>(form: string): Map<string, Value> {
    const fields = this.forms.get(form) ?? new Map<string, unknown>();
    this.forms.set(form, fields);
    return fields as Map<string, Value>;
  }
}

/** Call it once `sent`, a copy of a form's fields, has arrived. What the student has changed since stays. */
export function dropSent<Value>(fields: Map<string, Value>, sent: ReadonlyMap<string, Value>): void {
  for (const [name, value] of sent) if (fields.get(name) === value) fields.delete(name);
}
