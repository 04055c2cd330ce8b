/**
 * Only plain addresses count. What has a user name, or characters that browsers read in their own way,
 * may lead elsewhere than it seems to.
 */
const PLAIN_ADDRESS = /^(https?):\/\/([a-z\d.-]+)(?::(\d+))?(?=[/?#]|$)/i;
const DEFAULT_PORTS: Record<string, string> = { http: '80', https: '443' };

/** The site that a web address belongs to, as a page's own `location.origin` has it. */
export function originOf(url: string) {
  const [, scheme, host, port] = PLAIN_ADDRESS.exec(url)?.map((part) => part?.toLowerCase()) ?? [];
  if (!scheme || !host) return undefined;
  return `${scheme}://${host}${port && port !== DEFAULT_PORTS[scheme] ? `:${port}` : ''}`;
}
