import { Injectable } from '@angular/core';
import type { NavigationExtras } from '@angular/router';
import type { ActionSheetConfig, ActionSheetItem, AlertConfig, ModalConfig, ToastConfig } from './configs';
import type { ModalRef } from './modal-ref';
import { PageOverlays } from './page-overlays';

/** Everything that lies above the page: one instance per application, one stack for all of them. */
@Injectable({ providedIn: 'root', useFactory: (): Overlays => new PageOverlays() })
export abstract class Overlays {
  abstract showModal<R = unknown>(config: ModalConfig): ModalRef<R>;
  /** Closes the topmost modal, whoever opened it; with none open nothing happens. */
  abstract closeTopmost(result?: unknown): Promise<void>;
  /** Closes every overlay of every application but toasts and the loading overlay. Never rejects. */
  abstract closeAll(): Promise<void>;
  /** Opens a modal route above the present page; `extras` may add query parameters while it is open. */
  abstract navigateToModal(path: string, extras?: NavigationExtras): Promise<boolean>;

  /** True only for OK. */
  abstract showAlert(config: AlertConfig): Promise<boolean>;
  /** The chosen item. */
  abstract showActionSheet<T extends ActionSheetItem>(config: ActionSheetConfig<T>): Promise<T | undefined>;
  abstract showToast(config: ToastConfig): void;
  /** Blocks every tap, and darkens the page on request. */
  abstract showLoadingOverlay(showBackdrop?: boolean): Promise<void>;
  /** There is one for the whole page; harmless when none is shown. */
  abstract hideLoadingOverlay(): Promise<void>;
}
