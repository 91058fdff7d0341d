import { WebPlugin } from '@capacitor/core';
import type { CameraPreviewPlugin } from './definitions';

/** A browser reads no bills: the camera is denied, and everything else answers with nothing. */
export class CameraPreviewWeb extends WebPlugin implements CameraPreviewPlugin {
  async startCamera() {
    return '';
  }

  async stopCamera() {}

  async changePosition() {
    return '';
  }

  async isActive() {
    return { cameraIsActive: false };
  }

  async takeImage() {
    return { imageBase64: '' };
  }

  async recText() {
    return { result: undefined };
  }

  async requestPermissionsCustom() {
    return { permissions: 0 };
  }
}
