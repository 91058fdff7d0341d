import '@angular/compiler';

/** Names that begin with `ɵɵ` are needed by compiled templates. */
const serverRendering =
  /^(?!ɵɵ).*(hydrat|EventReplay|Transfer(State|Cache)|JsAction|eventContract|Dispatcher|OptimizedImage|ImageLoader|IMAGE_)|^provide\w+Loader$/i;
const compilingInBrowser =
  /^(Component|Directive|Injectable|NgModule|Pipe)$|^ɵ(compile|depsTracker|resetCompiled|resetJit|flushModule|patchComponentDef|transitiveScopes|setClassMetadata|resolveComponentResources|ReflectionCapabilities|ɵgetComponentDepsFactory|ɵngDeclare|ɵreplaceMetadata|ɵsetNgModuleScope)/;
const debugging =
  /^(DebugElement|DebugEventListener|DebugNode|getDebugNode|asNativeElements|(en|dis)ableDebugTools|ɵ?(en|dis)ableProfiling|provideStabilityDebugging|provideProtractorTestingSupport)$/;
/** Angular's own translations need `$localize`, which the app doesn't use. */
const translating = /^ɵɵi18n|withI18nSupport$/;
/** The content policy forbids scripts from other sites, which JSONP needs. */
const foreignScripts = /Jsonp/;
const leftOut = [serverRendering, compilingInBrowser, debugging, translating, foreignScripts];

/**
 * The bundler can't remove unused code from packages that are shared with feature applications. So this loader exports
 * only the names that a released application can use, from a small module for each package. It loads with the first
 * feature application.
 */
export default async function (source) {
  const done = this.async();
  const names = [...source.matchAll(/import\('(.+?)'\)/g)].map(([, name]) => name);
  for (const name of names) {
    const exported = /^@angular\/(core|common|common\/http|platform-browser)$/.test(name)
      ? `{ ${Object.keys(await import(name)).filter((key) => !leftOut.some((pattern) => pattern.test(key)))} }`
      : '*';
    const module = `data:text/javascript,${encodeURIComponent(`export ${exported} from '${name}'`)}`;
    source = source.replace(`import('${name}')`, `import("${module}")`);
  }
  done(null, source);
}
