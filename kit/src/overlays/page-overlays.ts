/*
 * Connects one application's injected services with the layer stack that all applications share in
 * the document. Alerts, action sheets, modals and toasts are handed to helpers, while the closing
 * methods read the current layers from the document at each call, so no list of open overlays is
 * kept here. The fields call `inject`, so an instance has to be created in an injection context,
 * as the factory of `Overlays` does.
 */
import { ErrorHandler, inject, Injector } from '@angular/core';
import { type NavigationExtras } from '@angular/router';
import { wording } from '../page/wording';
import { OverlayApplication } from './application';
import type { ActionSheetConfig, ActionSheetItem, AlertConfig, ModalConfig, ToastConfig } from './configs';
import { hideLoading, showLoading } from './loading';
import { ModalAddress } from './modal-address';
import type { ModalRef } from './modal-ref';
import { OpenModal } from './open-modal';
import { showActionSheet, showAlert } from './question';
import { closePopovers, layers } from './stack';
import { showToast } from './toast';

export class PageOverlays {
  private readonly application = inject(OverlayApplication);
  private readonly address = inject(ModalAddress);
  private readonly injector = inject(Injector);
  private readonly errors = inject(ErrorHandler);
  private readonly loadingText = wording('Indlæser', 'Loading');

  showModal<R = unknown>(config: ModalConfig): ModalRef<R> {
    return new OpenModal<R>(this.application, config);
  }

  async closeTopmost(result?: unknown): Promise<void> {
    // A modal that is fading out is still in the stack. Skipping it means that with modals A and
    // B, where B is already closing, the call closes A.
    const modals = layers(this.application.document).filter(({ kind, isClosing }) => kind === 'modal' && !isClosing);
    await modals.at(-1)?.close(result);
  }

  async closeAll(): Promise<void> {
    const { document } = this.application;
    const open = layers(document).filter(({ kind }) => kind !== 'loading');
    // Closes from the top down without waiting in between: layers A, B, C get their `close` calls
    // in the order C, B, A. `allSettled` waits for all of them and swallows rejections, so one
    // failing overlay doesn't keep the others open.
    await Promise.allSettled([closePopovers(document), ...open.reverse().map((layer) => layer.close())]);
  }

  navigateToModal(path: string, extras?: NavigationExtras): Promise<boolean> {
    return this.application.run(() => this.address.open(path, extras));
  }

  showAlert(config: AlertConfig): Promise<boolean> {
    return showAlert(this.application, config);
  }

  showActionSheet<T extends ActionSheetItem>(config: ActionSheetConfig<T>): Promise<T | undefined> {
    return showActionSheet(this.application, config);
  }

  showToast(config: ToastConfig): void {
    // The caller gets no promise, so a failure, for example when the toast code can't be loaded,
    // goes to the error handler instead.
    this.application.run(() => showToast(this.injector, config).catch((error) => this.errors.handleError(error)));
  }

  async showLoadingOverlay(showBackdrop = false): Promise<void> {
    showLoading(this.application.document, this.loadingText, showBackdrop);
  }

  hideLoadingOverlay(): Promise<void> {
    return hideLoading(this.application.document);
  }
}
