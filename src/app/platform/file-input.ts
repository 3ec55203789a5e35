interface FileInputOptions {
  /** Media types, separated by commas. */
  accept: string;
  multiple?: boolean;
  /** Asks a phone's browser for its rear camera. A desktop browser ignores it. */
  capture?: boolean;
}

/** Opens the browser's file dialog; an empty list when it is cancelled. Browsers allow it only right after a tap. */
export function openFileInput({ accept, multiple = false, capture }: FileInputOptions): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), {
    type: 'file',
    hidden: true,
    accept,
    multiple,
  });
  if (capture) input.setAttribute('capture', 'environment');
  // Safari sends no events for an input that is not in the document.
  document.body.append(input);
  return new Promise<File[]>((resolve) => {
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  }).finally(() => input.remove());
}
