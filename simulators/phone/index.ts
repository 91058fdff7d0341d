import { installBridge } from './bridge';
import { app, launch, openLink, others, setActive } from './plugins/app';
import { wallet } from './plugins/apple-pay';
import { customer } from './plugins/biometrics';
import './plugins/browser';
import { camera } from './plugins/camera';
import { device, platform } from './plugins/device';
import './plugins/files';
import './plugins/google-pay';
import './plugins/key-store';
import './plugins/native-http';
import './plugins/push-notifications';
import './plugins/secure-storage';
import { closeTopSheet, reopenSheets } from './sheet';

/** What tests, and developers in the console, can do with the phone. */
const phone = {
  camera,
  customer,
  device,
  others,
  wallet,
  openLink,
  pressBack() {
    if (closeTopSheet()) return;
    app.emit('backButton', { canGoBack: true });
    document.dispatchEvent(new Event('backbutton'));
  },
  suspend: () => setActive(false),
  resume: () => setActive(true),
};

if (window === window.top && innerWidth > 500) showFrame();
else {
  installBridge(platform);
  launch();
  reopenSheets();
  Object.defineProperty(window, 'phone', { value: phone });
}

/** In a wide window, shows the page again in a frame of the size of a phone. The outer page doesn't load the app. */
function showFrame(): void {
  window.stop();
  const frame = Object.assign(document.createElement('iframe'), { src: location.href, title: 'Phone' });
  frame.style.cssText = 'width:390px;height:min(844px,94vh);border:12px solid #111;border-radius:48px;background:#fff';
  document.body.replaceChildren(frame);
  Object.defineProperty(window, 'phone', {
    get: () => (frame.contentWindow as typeof window & { phone: object }).phone,
  });
  document.body.style.cssText = 'display:grid;place-content:center;min-height:100vh;margin:0;background:#d8dee2';
}
