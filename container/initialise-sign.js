// The signing window: loads and starts the script of the signing service.
const query = new URLSearchParams(location.search);
const base = (query.get('base') ?? '').replace(/\/$/, '');
const signBase = (query.get('signBase') ?? '').replace(/\/$/, '');

// The build writes the address of the signing service here. No other address is loaded, because any website can link to
// this page with an address of its own.
const signingService = '{{ signingService }}';

const load = (element, address) =>
  new Promise((resolve, reject) => {
    element.addEventListener('load', resolve);
    element.addEventListener('error', () =>
      reject({ status: false, message: `Failed to load the script: ${address}` }),
    );
    document.body.append(element);
  });
const loadScript = (src) => load(Object.assign(document.createElement('script'), { src, charset: 'UTF-8' }), src);
const loadStyle = (href) => load(Object.assign(document.createElement('link'), { href, rel: 'stylesheet' }), href);

if (signBase === signingService && `${base}/`.startsWith(`${location.origin}/`)) {
  await Promise.all([loadScript(`${signBase}/sign/v1/js/sign.js`), loadStyle(`${signBase}/sign/css/sign.css`)]);
  window.SignService.startSign({
    signid: query.get('signId'),
    id: 'sign',
    lang: 'DA',
    redirecturl: `${base}/assets/js/callback_sign.html`,
  });
}
