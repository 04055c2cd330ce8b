const escaped = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&');

// A star stands for one step of the path, as in "stores/*/shifts", two for any number of them.
// As with the calls themselves, a slash at the end makes no difference.
export function pathMatcher(pattern: string): (path: string) => boolean {
  const steps = `/${pattern.replace(/^\//, '')}`
    .split(/(\*\*|\*)/)
    .map((part) => (part === '**' ? '.*' : part === '*' ? '[^/]+' : escaped(part)));
  const expression = new RegExp(`^${steps.join('')}/?$`);
  return (path) => expression.test(path);
}
