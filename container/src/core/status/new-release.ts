import { releaseFolder } from '@tx-q7700/config/build';

/** Whether the server has another release by now: files of this one may be gone, and loading the address anew helps. */
export async function hasNewRelease(): Promise<boolean> {
  const page = await fetch('./', { cache: 'no-store' }).then(
    (response) => (response.ok ? response.text() : releaseFolder),
    () => releaseFolder,
  );
  return !page.includes(releaseFolder);
}
