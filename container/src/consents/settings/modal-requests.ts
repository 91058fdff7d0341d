import { DestroyRef, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  CloseGenericPermissionModal,
  type GenericPermissionModalOptions,
  isGenericPermissionModalClosed,
  OpenGenericPermissionModal,
} from '../contract';

/** Opens consent modals above a page: one at a time, and only while the page is visible. */
export class ModalRequests {
  private readonly store = inject(Store);
  private readonly isClosed = this.store.selectSignal(isGenericPermissionModalClosed);
  /** Undefined until the page has been shown for the first time. */
  private isVisible?: boolean;
  private early?: GenericPermissionModalOptions;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isVisible = false));
  }

  request(options: GenericPermissionModalOptions): void {
    if (this.isVisible === undefined) this.early = options;
    else if (this.isVisible && this.isClosed()) this.store.dispatch(OpenGenericPermissionModal(options));
  }

  enter(): void {
    const { early } = this;
    this.isVisible = true;
    this.early = undefined;
    if (early) this.request(early);
  }

  leave(): void {
    this.isVisible = false;
    this.store.dispatch(CloseGenericPermissionModal());
  }
}
