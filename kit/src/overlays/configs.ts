import type { Injector, Type } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ThemeColor } from '../theme';

export interface ModalConfig {
  component: Type<unknown>;
  /** A record also sets the inputs of the same names; any other value is read from `ModalRef`. */
  componentProps?: unknown;
  /** "modal": a page on phones, a dialog from 768 px; "drawer": comes from the bottom; "compact": small, without a header. */
  flavor?: 'modal' | 'drawer' | 'compact';
  size?: 'small' | 'medium' | 'large' | 'full-height';
  /** A CSS length in place of the height of `size`. */
  customHeight?: string;
  /** Stands in the header until the content brings a `kit-title`. */
  title?: string;
  /** Class of the modal element, for global style rules. */
  cssClass?: string;
  /** A large title that scrolls into the header. */
  collapseTitle?: boolean;
  /** No backdrop; the page behind stays usable. */
  interactWithBackground?: boolean;
  /** The application's root injector unless given. */
  injector?: Injector;
}

/** What the data of a modal route may hold as `modalConfig`. */
export type ModalRouteConfig = Pick<ModalConfig, 'flavor' | 'size' | 'customHeight' | 'cssClass'>;

export interface AlertConfig {
  title?: string;
  /** Line breaks are kept. A stream changes the text while the alert is open. */
  message?: string | Observable<string>;
  okBtn: string | { text: string; isDestructive?: boolean };
  cancelBtn?: string;
  icon?: { name: string; themeColor?: ThemeColor };
  /** The first value of this stream closes the alert, when nobody waits for its answer any more. */
  closeOn?: Observable<unknown>;
}

export interface ActionSheetItem {
  id: string;
  text: string;
  isDestructive?: boolean;
}

export interface ActionSheetConfig<T extends ActionSheetItem = ActionSheetItem> {
  header?: string;
  subheader?: string;
  items: readonly T[];
  cancelBtn: string;
}

export interface ToastConfig {
  message: string;
  messageType: 'success' | 'warning';
  /** 5000 unless given. */
  durationInMs?: number;
}
