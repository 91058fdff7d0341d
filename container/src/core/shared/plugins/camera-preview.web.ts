import { WebPlugin } from '@capacitor/core';
import type { CameraPreviewPlugin } from './definitions';

/** Bills can't be scanned in a browser: the camera is always denied. */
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
