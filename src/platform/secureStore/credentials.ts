export type TCredentials = { username: string; password: string };

/** One place for a secret text, encrypted by the system. */
type TVault = {
  read(name: string): Promise<string | null | undefined>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
};

const GENERIC = 'generic';

/** Servers are called by the app's own short names, which the system's store takes as a key. */
const serverEntry = (server: string) => `server.${server}`;

export function createSecureStore(vault: TVault) {
  const write = (name: string, username: string, password: string) =>
    vault.write(name, JSON.stringify({ username, password } satisfies TCredentials));

  async function read(name: string): Promise<TCredentials | undefined> {
    const text = await vault.read(name);
    return text ? (JSON.parse(text) as TCredentials) : undefined;
  }

  return {
    /** The app's one generic credential, read without its user name and removed whole. */
    setGenericPassword: (username: string, secret: string) => write(GENERIC, username, secret),
    getGenericPassword: () => read(GENERIC),
    resetGenericPassword: () => vault.remove(GENERIC),

    setServerCredentials: (server: string, username: string, secret: string) =>
      write(serverEntry(server), username, secret),
    getServerCredentials: (server: string) => read(serverEntry(server)),
    resetServerCredentials: (server: string) => vault.remove(serverEntry(server)),
  };
}
