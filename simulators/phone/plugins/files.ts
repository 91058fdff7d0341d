import { Plugin } from '../bridge';

/** Base64 by address. */
const files = new Map<string, string>();

new Plugin('Filesystem', {
  writeFile({ path, data, directory }: { path: string; data: string; directory: string }) {
    const uri = `file:///${directory.toLowerCase()}/${path}`;
    files.set(uri, data);
    return { uri };
  },
});

/** What the customer shares ends among the downloads. */
new Plugin('Share', {
  share({ url }: { url: string }) {
    if (!files.has(url)) throw new Error('There is no such file');
    const href = `data:application/octet-stream;base64,${files.get(url)}`;
    Object.assign(document.createElement('a'), { href, download: url.split('/').at(-1) }).click();
    return {};
  },
});
