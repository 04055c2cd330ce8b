import { execFile } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import type {
  ComponentSchema,
  NativeModuleSchema,
  SchemaType,
} from '@react-native/codegen/lib/CodegenSchema';
import { type ExpoModule, readExpoModules } from './expoModules.ts';

export type Platform = 'android' | 'ios';
/** Of the build, by name: some decide what is linked. */
export type Settings = Record<string, string>;

type NativeMethod = { needs: number; gives: string };

/** What native code an installed app holds, as the packages' own sources tell it. */
export type Linked = {
  /** React Native's modules with their methods and events. */
  modules: Record<string, { methods: Record<string, NativeMethod>; events: string[] }>;
  views: string[];
  expoModules: Record<string, ExpoModule>;
};

const root = fileURLToPath(new URL('../..', import.meta.url));
const packages = join(root, 'node_modules');
const ownModules = join(root, 'modules');
const runFile = promisify(execFile);

/** Asks what a phone's build asks, too: which packages have native code to link. */
async function autolinking(
  command: string,
  platform: Platform,
  settings: Settings,
): Promise<unknown> {
  const script = join(packages, 'expo-modules-autolinking/bin/expo-modules-autolinking.js');
  const args = [script, command, '--platform', platform, '--json'];
  const { stdout } = await runFile(process.execPath, args, {
    cwd: root,
    maxBuffer: 2 ** 26,
    env: { ...process.env, ...settings },
  });
  return JSON.parse(stdout);
}

/** The interfaces that the native halves of these folders are generated from. */
function readInterfaces(folders: string[], platform: Platform): SchemaType['modules'] {
  const codegen = createRequire(join(packages, 'react-native/package.json'));
  const { combineSchemasInFileList } = codegen(
    '@react-native/codegen/lib/cli/combine/combine-js-to-schema',
  );
  return combineSchemasInFileList(folders, platform, null).modules;
}

/** The folder with a package's interfaces, if it has any. */
function interfacesFolderOf(name: string): string[] {
  const { codegenConfig } = JSON.parse(readFileSync(join(packages, name, 'package.json'), 'utf8'));
  return codegenConfig?.jsSrcsDir ? [join(packages, name, codegenConfig.jsSrcsDir)] : [];
}

const describeModule = ({ spec }: NativeModuleSchema) => ({
  events: spec.eventEmitters.map(({ name }) => name),
  methods: Object.fromEntries(
    spec.methods.map(({ name, typeAnnotation: given }) => {
      const type = given.type === 'NullableTypeAnnotation' ? given.typeAnnotation : given;
      const needed = type.params.filter(
        ({ optional, typeAnnotation }) =>
          !optional && typeAnnotation.type !== 'NullableTypeAnnotation',
      );
      return [name, { needs: needed.length, gives: type.returnTypeAnnotation.type }];
    }),
  ),
});

const viewNames = ({ components }: ComponentSchema) =>
  Object.entries(components).flatMap(
    ([name, { paperComponentName, paperComponentNameDeprecated }]) =>
      [name, `RCT${name}`, paperComponentName, paperComponentNameDeprecated].filter(
        (each) => each !== undefined,
      ),
  );

export async function readLinked(platform: Platform, settings: Settings): Promise<Linked> {
  const [expo, reactNative] = await Promise.all([
    autolinking('resolve', platform, settings) as Promise<{ modules: { packageName: string }[] }>,
    autolinking('react-native-config', platform, settings) as Promise<{ dependencies: object }>,
  ]);
  const own = ['src', 'Libraries'].map((folder) => join(packages, 'react-native', folder));
  const others = Object.keys(reactNative.dependencies).flatMap(interfacesFolderOf);
  const linked: Linked = { modules: {}, views: [], expoModules: {} };
  for (const schema of Object.values(readInterfaces([...own, ...others], platform))) {
    if (schema.type === 'Component') linked.views.push(...viewNames(schema));
    else {
      // Of two interfaces with one name, one may be for the other system. Those of modules
      // in C++ exclude both, and hold on both.
      const isElsewhere = schema.excludedPlatforms?.some((each) => each.toLowerCase() === platform);
      if (isElsewhere && !schema.moduleName.endsWith('Cxx')) continue;
      linked.modules[schema.moduleName] = describeModule(schema);
    }
  }
  for (const { packageName } of expo.modules) {
    const folder = [packages, ownModules]
      .map((place) => join(place, packageName, platform))
      .find(existsSync);
    if (folder) Object.assign(linked.expoModules, readExpoModules(folder));
  }
  return linked;
}
