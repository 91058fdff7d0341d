import type { AppSwitchApi, WebViewApi } from '@tx-q7700/corvelle-sdk/host-apis';

/** Opens other apps on the phone. */
export type AppSwitchPlugin = AppSwitchApi;

/** Shows a page of another service above the app. The page closes by itself at the end. */
export interface GenericWebViewPlugin extends WebViewApi {
  /** Closes the page as if the customer had done it. Does nothing if no page is open. */
  closeWebView(): Promise<void>;
}

/** The phone's own form for a new e-mail. */
export interface EmailComposerPlugin {
  open(mail: { to: string; subject: string; body: string }): Promise<unknown>;
}

/** The picture that covers the app in the background, and while it starts until `hide` is called. */
export interface LaunchScreenPlugin {
  show(): Promise<void>;
  hide(): Promise<void>;
}

/** Position and size of the camera's picture on the page, in pixels, and the texts on it. */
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
  /** Moves the picture. Only on iOS. */
  changePosition(place: CameraPlace): Promise<unknown>;
  /** False after the customer has pressed the button on the picture. */
  isActive(): Promise<{ cameraIsActive: boolean }>;
  /** Returns the text of a new picture, and its blocks: the texts and their positions, in the same order. */
  takeImage(): Promise<{
    imageBase64?: string;
    result?: string;
    blocks?: { readonly blocktext: readonly string[]; readonly blockframe: readonly { readonly x: number }[] };
  }>;
  /** 0: denied, 1: granted, 2: not asked yet. */
  requestPermissionsCustom(): Promise<{ permissions: number }>;
}
