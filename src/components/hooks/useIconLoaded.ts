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

const toIcon = (xml: string) => ({ xml, imageLoaded: true, imageLoadedFailed: false });

type TIcon = typeof LOADING;
type TDownload = { icon: Promise<TIcon>; readers: number; abort: AbortController };

/** By address: what has been loaded since the start, and what is on its way. */
const icons = new Map<string, TIcon>();
const downloads = new Map<string, TDownload>();

async function download(address: string, signal: AbortSignal) {
  try {
    const response = await fetch(address, { signal });
    const xml = response.ok && readSvg(await response.text());
    if (!xml) return FAILED;
    const icon = toIcon(xml);
    icons.set(address, icon);
    return icon;
  } catch {
    return FAILED;
  }
}

function startDownload(address: string) {
  const abort = new AbortController();
  const started = { icon: download(address, abort.signal), readers: 0, abort };
  downloads.set(address, started);
  // One that failed is tried again by the next who needs it.
  void started.icon.then(() => forget(address, started));
  return started;
}

function forget(address: string, ended: TDownload) {
  if (downloads.get(address) === ended) downloads.delete(address);
}

/** A list asks for one icon many times: all wait for one download, which ends with the last of them. */
function follow(address: string, finish: (icon: TIcon) => void) {
  const current = downloads.get(address) ?? startDownload(address);
  current.readers += 1;
  let isWanted = true;
  void current.icon.then((icon) => isWanted && finish(icon));
  return () => {
    isWanted = false;
    current.readers -= 1;
    if (current.readers > 0) return;
    current.abort.abort();
    forget(address, current);
  };
}

/** Loads an icon that is given as SVG text or as a web address. Until then the last one stays. */
export function useIconLoaded(source?: string | null) {
  const [icon, setIcon] = useState(() => icons.get(source ?? '') ?? LOADING);

  useEffect(() => {
    if (!source) return setIcon(FAILED);
    const loaded = icons.get(source);
    if (loaded) return setIcon(loaded);
    const xml = readSvg(source);
    if (xml) return setIcon(toIcon(xml));
    return follow(source, setIcon);
  }, [source]);

  return icon;
}
