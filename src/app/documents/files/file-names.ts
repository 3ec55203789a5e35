/** What follows the last dot; the whole name when it has none. */
export const extensionOf = (name: string): string => name.slice(name.lastIndexOf('.') + 1);

export const withoutExtension = (name: string): string => name.replace(/\.[^.]*$/, '');

function decoded(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

/** The name that the student knows: a phone's gallery hands "my(file).jpg" over as "tmp_my%28file%29_837.jpg". */
export const replaceName = (name: string): string =>
  decoded(decoded(name.replace(/^tmp_(.*)_[^_]*(\.[^.]*)$/, '$1$2')));

const UNITS = ['B', 'kB', 'MB', 'GB', 'TB'];

export function fileSize(bytes: number): string {
  const power = Math.floor(Math.log2(Math.max(bytes, 1)) / 10);
  return `${Number((bytes / 1024 ** power).toFixed(2))} ${UNITS[power]}`;
}
