import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface SourceCode extends TurboModule {
  getConstants(): { scriptURL?: string | null };
}

/** The computer that the app's script came from; an installed app that brings its own has none. */
export const getHostName = (): string => {
  const { scriptURL } = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants() ?? {};
  return /^https?:\/\/(\[.+?\]|[^:/]+)/.exec(scriptURL ?? '')?.[1] ?? 'localhost';
};
