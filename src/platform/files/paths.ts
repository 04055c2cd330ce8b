/** The app's two folders. Only the system may empty the first one. */
const ROOTS = ['caches', 'documents'] as const;

/** A folder or file name that means itself on every system. */
const isPlainName = (name: string) =>
  name !== '' && name !== '.' && name !== '..' && !/[\\\0]/.test(name);

/** Whether a path lies inside the app's own folders. */
export function isOwn(path: string): boolean {
  const [root, ...names] = path.split('/');
  return ROOTS.some((own) => own === root) && names.every(isPlainName);
}

export function assertOwn(path: string) {
  if (!isOwn(path)) throw new Error(`Not a file of this app: ${path}`);
}

/**
 * A name that another app gave, made fit for a file of ours: no folders, nothing that an address
 * would read as something else.
 */
export function toFileName(name: string): string {
  const last = name.split(/[/\\]/).at(-1) ?? '';
  return last.replace(/[^\p{L}\p{N} ._()-]/gu, '_').replace(/^\.+/, '');
}

export function splitExtension(name: string): [base: string, extension: string] {
  const dot = name.lastIndexOf('.');
  return dot > 0 ? [name.slice(0, dot), name.slice(dot)] : [name, ''];
}
