export type * from './configs';
export { KitModalOutlet } from './modal-outlet';
export { type DismissAnswer, ModalRef } from './modal-ref';
export { Overlays } from './overlays';
export { loadToasts } from './toast';
export { OverlayHold } from './stack';
