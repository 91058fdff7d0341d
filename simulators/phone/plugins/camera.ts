/*
 * Simulates a camera whose preview is a grey box above the app and whose pictures are the prepared
 * texts in `camera.texts`. `startCamera` creates the box, and the other operations depend on it:
 * `preview` being set is what counts as an active camera. Tests change `camera` to refuse
 * permission, make a step fail or choose what is seen.
 */
import type { CameraPlace, CameraPreviewPlugin } from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';

const permissions = { denied: 0, granted: 1, prompt: 2, rejected: 3 };

/** What the camera sees, and whether it works. */
export const camera = {
  permission: 'granted' as keyof typeof permissions,
  /** The text in each picture; after the last one, it stays the same. */
  texts: ['', 'Faktura 2041', '+71< 000000000000018+1234 5678<'],
  /** Which step fails: starting the camera, or taking a picture. */
  fails: undefined as 'start' | 'picture' | undefined,
  /** The number of pictures since the camera was started. */
  pictures: 0,
};

const PICTURE_MS = 700;
let preview: HTMLElement | undefined;

/**
 * Needs an open preview, so callers check or create it first. The values are in CSS pixels of the
 * app's page.
 */
function place({ x, y, width, height }: CameraPlace): void {
  const inPixels = { left: `${x}px`, top: `${y}px`, width: `${width}px`, height: `${height}px` };
  Object.assign(preview!.style, inPixels);
}

function stop(): void {
  preview?.remove();
  preview = undefined;
}

new Plugin<CameraPreviewPlugin>('CameraPreview', {
  requestPermissionsCustom: () => ({ permissions: permissions[camera.permission] }),
  startCamera(frame) {
    // Checked before the old preview is removed, so a failed start leaves a running camera as it
    // was.
    if (camera.fails === 'start' || permissions[camera.permission] !== 1) throw new Error('The camera cannot start');
    stop();
    preview = document.createElement('div');
    preview.style.cssText =
      'position:fixed;z-index:99999;display:flex;flex-direction:column;justify-content:space-between;align-items:center;' +
      'box-sizing:border-box;padding:16px;background:#333;color:#fff;font:16px sans-serif;text-align:center';
    const info = Object.assign(document.createElement('p'), { textContent: frame.infoLabelText });
    // The button only closes the preview and sends no event; afterwards `isActive` returns false
    // and a picture still being taken fails.
    const button = Object.assign(document.createElement('button'), { textContent: frame.buttonText, onclick: stop });
    preview.append(info, button);
    document.body.append(preview);
    place(frame);
    camera.pictures = 0;
  },
  changePosition(frame) {
    if (preview) place(frame);
  },
  stopCamera: stop,
  isActive: () => ({ cameraIsActive: !!preview }),
  async takeImage() {
    await new Promise((resolve) => setTimeout(resolve, PICTURE_MS));
    // Checked after the delay, because the preview may have been closed in the meantime. A failed
    // picture doesn't count in `camera.pictures`.
    if (!preview || camera.fails === 'picture') throw new Error('No picture was taken');
    // With three texts, the counts 0, 1 and 2 give the texts at those positions; at count 3,
    // `Math.min(3, 2)` gives the last one again.
    const text = camera.texts[Math.min(camera.pictures++, camera.texts.length - 1)];
    return { result: text, blocks: { blocktext: [text], blockframe: [{ x: 0 }] } };
  },
});
