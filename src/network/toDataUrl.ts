import { SEC_IN_MS } from '@/utils/time';

/** Somebody waits for it, and can do without. */
const LIMIT = 10 * SEC_IN_MS;

/** What is at the address, as an address that holds it itself: `data:image/png;base64,…`. */
export async function toDataUrl(url: string): Promise<string> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), LIMIT);
  try {
    const response = await fetch(url, { signal: request.signal });
    if (!response.ok) throw new Error(`Status ${response.status}`);
    const content = await response.blob();
    return await new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(String(reader.result));
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(content);
    });
  } finally {
    clearTimeout(timer);
  }
}
