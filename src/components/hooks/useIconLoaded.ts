import { useEffect, useState } from 'react';
import { parse } from 'react-native-svg';

const LOADING = { xml: '', imageLoaded: false, imageLoadedFailed: false };
const FAILED = { xml: '', imageLoaded: true, imageLoadedFailed: true };

/** The text, if it is an SVG document that can be drawn. */
function readSvg(text: string) {
  try {
    return parse(text.trim())?.tag === 'svg' ? text : null;
  } catch {
    return null;
  }
}

async function download(address: string, signal: AbortSignal) {
  const response = await fetch(address, { signal });
  return response.ok ? readSvg(await response.text()) : null;
}

/** Loads an icon that is given as SVG text or as a web address. Until then the last one stays. */
export function useIconLoaded(source?: string | null) {
  const [icon, setIcon] = useState(LOADING);

  useEffect(() => {
    const abort = new AbortController();
    const finish = (xml: string | null) => {
      if (!abort.signal.aborted) {
        setIcon(xml ? { xml, imageLoaded: true, imageLoadedFailed: false } : FAILED);
      }
    };

    const xml = source && readSvg(source);
    if (xml || !source) finish(xml || null);
    else download(source, abort.signal).then(finish, () => finish(null));
    return () => abort.abort();
  }, [source]);

  return icon;
}
