/*
 * Keeps files that the app writes in memory, offers them as downloads when shared, and shows PDF
 * documents in a sheet. `share` finds a file only by the address that `writeFile` returned, and
 * only until the page reloads.
 */
import type { FilesystemPlugin } from '@capacitor/filesystem';
import type { SharePlugin } from '@capacitor/share';
import type { PdfViewerPlugin } from '@tx-q7700/corvelle-sdk';
import { Plugin } from '../bridge';
import { closeSheets, openSheet } from '../sheet';

/** The phone's files in Base64, by address. */
const files = new Map<string, string>();

new Plugin<Pick<FilesystemPlugin, 'writeFile'>>('Filesystem', {
  writeFile({ path, data, directory }) {
    const uri = `file:///${directory?.toLowerCase()}/${path}`;
    files.set(uri, data as string);
    return { uri };
  },
});

/** Files that the customer shares are downloaded by the browser. */
new Plugin<Pick<SharePlugin, 'share'>>('Share', {
  // `url` counts only if `files` is left out; with neither, nothing is downloaded and the call
  // still succeeds.
  share({ url, files: uris = url ? [url] : [] }) {
    for (const uri of uris) {
      if (!files.has(uri)) throw new Error('There is no such file');
      const href = `data:application/octet-stream;base64,${files.get(uri)}`;
      Object.assign(document.createElement('a'), { href, download: uri.split('/').at(-1) }).click();
    }
    return {};
  },
});

new Plugin<PdfViewerPlugin>('PDFViewer', {
  showPDF: ({ title, src }) =>
    new Promise((resolve) => openSheet('PDFViewer', title, `data:application/pdf;base64,${src}`, resolve)),
  closePDF: () => closeSheets('PDFViewer'),
});
