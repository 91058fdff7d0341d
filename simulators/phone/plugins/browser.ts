import { Plugin } from '../bridge';
import { app } from './app';

let frame: HTMLElement | undefined;

/** The browser inside the app: a sheet over it, with a button that closes it. */
const browser = new Plugin('Browser', {
  open({ url }: { url: string }) {
    close();
    frame = document.createElement('div');
    frame.style.cssText =
      'position:fixed;inset:0;z-index:100000;display:grid;grid-template-rows:auto 1fr;background:#fff';
    const button = Object.assign(document.createElement('button'), { textContent: 'Luk' });
    button.style.cssText = 'justify-self:start;padding:1rem;border:0;background:none;font:inherit';
    button.onclick = close;
    const page = Object.assign(document.createElement('iframe'), { src: url, title: 'Browser' });
    page.style.cssText = 'width:100%;height:100%;border:0';
    frame.append(button, page);
    document.body.append(frame);
  },
  close,
});

function close(): void {
  if (!frame) return;
  frame.remove();
  frame = undefined;
  browser.emit('browserFinished');
}

// Addresses that belong to the app open it, as the phone's system does it.
window.addEventListener('message', ({ data }: MessageEvent<{ appLink?: string } | undefined>) => {
  if (data?.appLink) app.emit('appUrlOpen', { url: data.appLink });
});
