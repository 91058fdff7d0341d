/** A page or document that the phone shows above the app, with a button to close it. */
interface Sheet {
  /** The plugin that opened it. */
  readonly owner: string;
  readonly title: string;
  readonly src: string;
}

const sheets: (Sheet & { close(withEvent?: boolean): void })[] = [];

/** Sheets stay open while the app's page below them reloads. `window.name` survives a reload, so it stores them. */
const left = JSON.parse(window.name || '[]') as Sheet[];
const keep = () => (window.name = JSON.stringify(sheets.map(({ owner, title, src }) => ({ owner, title, src }))));

export function openSheet(owner: string, title: string, src: string, onClose: () => void = () => undefined): void {
  const frame = document.createElement('div');
  frame.style.cssText =
    'position:fixed;inset:0;z-index:100000;display:grid;grid-template-rows:auto 1fr;background:#fff';
  const button = Object.assign(document.createElement('button'), { textContent: 'Luk' });
  button.style.cssText = 'justify-self:start;padding:1rem;border:0;background:none;font:inherit';
  const page = Object.assign(document.createElement('iframe'), { src, title });
  page.style.cssText = 'width:100%;height:100%;border:0';
  frame.append(button, page);
  // Outside of the body, because the app may empty the body.
  document.documentElement.append(frame);
  const sheet = {
    owner,
    title,
    src,
    close(withEvent = true) {
      if (!sheets.includes(sheet)) return;
      sheets.splice(sheets.indexOf(sheet), 1);
      keep();
      frame.remove();
      if (withEvent) onClose();
    },
  };
  button.onclick = () => sheet.close();
  sheets.push(sheet);
  keep();
}

/** Closes all sheets that a plugin has opened, also before a reload. Without `withEvent` the app isn't informed. */
export const closeSheets = (owner: string, withEvent = true) =>
  sheets.filter((sheet) => sheet.owner === owner).forEach((sheet) => sheet.close(withEvent));

/** Opens the sheets again that were open before the reload. */
export const reopenSheets = () => left.forEach(({ owner, title, src }) => openSheet(owner, title, src));

/** Closes the top sheet, as the phone's back key does. Returns false if none is open. */
export function closeTopSheet(): boolean {
  const sheet = sheets.at(-1);
  sheet?.close();
  return !!sheet;
}
