import type { AppSwitchApi, WebViewApi } from '@tx-q7700/corvelle-sdk/host-apis';

/** Other apps on the phone. */
export type AppSwitchPlugin = AppSwitchApi;

/** A page of another service above the app, which ends by itself. */
export interface GenericWebViewPlugin extends WebViewApi {
  /** Closes the page as if the customer had done it; without one it does nothing. */
  closeWebView(): Promise<void>;
}

/** The phone's own form for a new e-mail. */
export interface EmailComposerPlugin {
  open(mail: { to: string; subject: string; body: string }): Promise<unknown>;
}

/** The picture that covers the app while it starts, until `hide`, and while it sleeps. */
export interface LaunchScreenPlugin {
  show(): Promise<void>;
  hide(): Promise<void>;
}

/** Where the camera's picture lies on the page, in pixels, and what stands on it. */
export interface CameraPlace {
  readonly x: string;
  readonly y: string;
  readonly width: string;
  readonly height: string;
  readonly infoLabelText: string;
  readonly buttonText: string;
}

/** The camera above the page, which reads the text of a bill. */
export interface CameraPreviewPlugin {
  startCamera(place: CameraPlace): Promise<unknown>;
  stopCamera(): Promise<void>;
  /** Moves the picture; on iOS alone. */
  changePosition(place: CameraPlace): Promise<unknown>;
  /** False once the customer has pressed the button on the picture. */
  isActive(): Promise<{ cameraIsActive: boolean }>;
  /** The text of a new picture, and its blocks: texts and their places, in the same order. */
  takeImage(): Promise<{
    imageBase64?: string;
    result?: string;
    blocks?: { readonly blocktext: readonly string[]; readonly blockframe: readonly { readonly x: number }[] };
  }>;
  /** 0 denied, 1 granted, 2 to be asked for. */
  requestPermissionsCustom(): Promise<{ permissions: number }>;
}
