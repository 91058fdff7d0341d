/** What the phone itself lays over the app: a page or a document with a button that closes it. */
interface Sheet {
  /** The plugin that has opened it. */
  readonly owner: string;
  readonly title: string;
  readonly src: string;
}

const sheets: (Sheet & { close(isTold?: boolean): void })[] = [];

/** The window's name outlives its pages, as a sheet does: the app's page may be loaded anew beneath it. */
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
  // Beside the body, which is the app's to empty.
  document.documentElement.append(frame);
  const sheet = {
    owner,
    title,
    src,
    close(isTold = true) {
      if (!sheets.includes(sheet)) return;
      sheets.splice(sheets.indexOf(sheet), 1);
      keep();
      frame.remove();
      if (isTold) onClose();
    },
  };
  button.onclick = () => sheet.close();
  sheets.push(sheet);
  keep();
}

/**
 * Closes all sheets of a plugin: the app knows them by that alone, whichever page has opened them. With `isTold` false the
 * app gets no event.
 */
export const closeSheets = (owner: string, isTold = true) =>
  sheets.filter((sheet) => sheet.owner === owner).forEach((sheet) => sheet.close(isTold));

/** Lays what an earlier page has opened over this one. */
export const reopenSheets = () => left.forEach(({ owner, title, src }) => openSheet(owner, title, src));

/** Does what the phone's back key does; false where nothing lies over the app. */
export function closeTopSheet(): boolean {
  const sheet = sheets.at(-1);
  sheet?.close();
  return !!sheet;
}
