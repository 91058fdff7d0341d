/** What the phone itself lays over the app: a page or a document with a button that closes it. */
export interface Sheet {
  close(): void;
}

const sheets: Sheet[] = [];

export function openSheet(title: string, src: string, onClose: () => void): Sheet {
  const frame = document.createElement('div');
  frame.style.cssText =
    'position:fixed;inset:0;z-index:100000;display:grid;grid-template-rows:auto 1fr;background:#fff';
  const button = Object.assign(document.createElement('button'), { textContent: 'Luk' });
  button.style.cssText = 'justify-self:start;padding:1rem;border:0;background:none;font:inherit';
  const page = Object.assign(document.createElement('iframe'), { src, title });
  page.style.cssText = 'width:100%;height:100%;border:0';
  frame.append(button, page);
  document.body.append(frame);
  const sheet: Sheet = {
    close() {
      if (!sheets.includes(sheet)) return;
      sheets.splice(sheets.indexOf(sheet), 1);
      frame.remove();
      onClose();
    },
  };
  button.onclick = sheet.close;
  sheets.push(sheet);
  return sheet;
}

/** As the phone's back key does; false where nothing lies over the app. */
export function closeTopSheet(): boolean {
  const sheet = sheets.at(-1);
  sheet?.close();
  return !!sheet;
}
