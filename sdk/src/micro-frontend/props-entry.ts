import type { BehaviorSubject } from 'rxjs';
import type { MicroFrontendManifest } from './manifest';
import type { DynamicProps, StaticProps } from './module-props';

/** Passes the properties to an application's root providers, which are created before anything can be injected. */
interface PropsEntry {
  staticProps: StaticProps;
  dynamicProps: BehaviorSubject<DynamicProps>;
}

const entries = globalThis as unknown as Record<string, PropsEntry>;
const keyOf = ({ name }: MicroFrontendManifest) => `@tx-q7700/corvelle-sdk-mf-params-${name}`;

export function writeProps(manifest: MicroFrontendManifest, entry: PropsEntry): void {
  entries[keyOf(manifest)] = entry;
}

export function readProps(manifest: MicroFrontendManifest): PropsEntry {
  return entries[keyOf(manifest)];
}
