import { Injectable } from '@angular/core';
import type { NavigationExtras } from '@angular/router';
import type { ActionSheetConfig, ActionSheetItem, AlertConfig, ModalConfig, ToastConfig } from './configs';
import type { ModalRef } from './modal-ref';
import { PageOverlays } from './page-overlays';

/** Shows everything above the page. Each application has its own instance, but all overlays are in one common stack. */
@Injectable({ providedIn: 'root', useFactory: (): Overlays => new PageOverlays() })
export abstract class Overlays {
  abstract showModal<R = unknown>(config: ModalConfig): ModalRef<R>;
  /** Closes the topmost modal, also one of another application. Does nothing if none is open. */
  abstract closeTopmost(result?: unknown): Promise<void>;
  /** Closes all overlays of all applications except toasts and the loading overlay. Never rejects. */
  abstract closeAll(): Promise<void>;
  /**
   * Opens a modal route above the current page. `extras` can add query parameters, which are removed when the modal
   * closes.
   */
  abstract navigateToModal(path: string, extras?: NavigationExtras): Promise<boolean>;

  /** Resolves to true if the customer presses OK, otherwise to false. */
  abstract showAlert(config: AlertConfig): Promise<boolean>;
  /** Resolves to the chosen item; undefined if the customer cancels. */
  abstract showActionSheet<T extends ActionSheetItem>(config: ActionSheetConfig<T>): Promise<T | undefined>;
  abstract showToast(config: ToastConfig): void;
  /** Blocks all input, and darkens the page if `showBackdrop` is true. */
  abstract showLoadingOverlay(showBackdrop?: boolean): Promise<void>;
  /** Hides the loading overlay of the whole page. Does nothing if it isn't shown. */
  abstract hideLoadingOverlay(): Promise<void>;
}
