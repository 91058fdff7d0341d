import '@angular/compiler';

/** `ɵɵ` marks what compiled templates call. */
const serverRendering =
  /^(?!ɵɵ).*(hydrat|EventReplay|Transfer(State|Cache)|JsAction|eventContract|Dispatcher|OptimizedImage|ImageLoader|IMAGE_)|^provide\w+Loader$/i;
const compilingInBrowser =
  /^(Component|Directive|Injectable|NgModule|Pipe)$|^ɵ(compile|depsTracker|resetCompiled|resetJit|flushModule|patchComponentDef|transitiveScopes|setClassMetadata|resolveComponentResources|ReflectionCapabilities|ɵgetComponentDepsFactory|ɵngDeclare|ɵreplaceMetadata|ɵsetNgModuleScope)/;
const debugging =
  /^(DebugElement|DebugEventListener|DebugNode|getDebugNode|asNativeElements|(en|dis)ableDebugTools|ɵ?(en|dis)ableProfiling|provideStabilityDebugging|provideProtractorTestingSupport)$/;
/** Angular's own translations need `$localize`, which the app doesn't have. */
const translating = /^ɵɵi18n|withI18nSupport$/;
/** The content policy lets no script of another site in. */
const foreignScripts = /Jsonp/;
const leftOut = [serverRendering, compilingInBrowser, debugging, translating, foreignScripts];

/**
 * A shared package is a whole: nothing of it can be left out as unused. So the framework hands out only what a released
 * application can use. Each package gets a small module that knows all its names; that loads with the first feature
 * application, and elsewhere the names are as short as the bundler likes.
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
