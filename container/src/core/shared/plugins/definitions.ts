import type { AppSwitchApi, WebViewApi } from '@tx-q7700/corvelle-sdk/host-apis';

/** Other apps on the phone. */
export type AppSwitchPlugin = AppSwitchApi;

/** A page of another service above the app, which ends by itself. */
export type GenericWebViewPlugin = WebViewApi;

/** The phone's own form for a new e-mail. */
export interface EmailComposerPlugin {
  open(mail: { to: string; subject: string; body: string }): Promise<unknown>;
}

/** The picture that covers the app while it starts. */
export interface LaunchScreenPlugin {
  show(): Promise<void>;
  hide(): Promise<void>;
}

/** The camera behind the page, which reads the text of a bill. */
export interface CameraPreviewPlugin {
  startCamera(options: object): Promise<unknown>;
  stopCamera(): Promise<void>;
  changePosition(options: object): Promise<unknown>;
  isActive(): Promise<{ cameraIsActive: boolean }>;
  takeImage(): Promise<{ imageBase64: string }>;
  recText(options: object): Promise<{ result?: unknown }>;
  /** 0 denied, 1 granted, 2 to be asked for. */
  requestPermissionsCustom(): Promise<{ permissions: number }>;
}
