import type { ActionSheetItem } from './configs';
import type { ModalRef } from './modal-ref';
import type { Overlays } from './overlays';

export class PageOverlays implements Overlays {
  showModal<R>(): ModalRef<R> {
    const gone = Promise.resolve(undefined);
    return { componentProps: undefined, presented: gone, willClose: gone, closed: gone, close: () => gone };
  }
  async closeTopmost(): Promise<void> {}
  async closeAll(): Promise<void> {}
  async navigateToModal(): Promise<boolean> {
    return false;
  }
  async showAlert(): Promise<boolean> {
    return false;
  }
  async showActionSheet<T extends ActionSheetItem>(): Promise<T | undefined> {
    return undefined;
  }
  showToast(): void {}
  async showLoadingOverlay(): Promise<void> {}
  async hideLoadingOverlay(): Promise<void> {}
}
