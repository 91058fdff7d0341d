import '@angular/compiler';

const serverRendering =
  /hydrat|EventReplay|Transfer(State|Cache)|JsAction|eventContract|Dispatcher|OptimizedImage|ImageLoader|IMAGE_/i;

/**
 * A shared package is a whole: nothing of it can be left out as unused. What only serves server rendering would make
 * up a twentieth of the first load, so it is not handed out; `ɵɵ` marks what compiled templates call.
 */
export default async function (source) {
  const done = this.async();
  for (const name of ['@angular/core', '@angular/common', '@angular/common/http', '@angular/platform-browser']) {
    const exported = Object.keys(await import(name)).filter(
      (key) => key.startsWith('ɵɵ') || !serverRendering.test(key),
    );
    source = source.replace(`import('${name}')`, `import(/* webpackExports: ${JSON.stringify(exported)} */ '${name}')`);
  }
  done(null, source);
}
