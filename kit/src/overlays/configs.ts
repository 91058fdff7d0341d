import type { Injector, Type } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ThemeColor } from '../theme';

export interface ModalConfig {
  component: Type<unknown>;
  /**
   * If it is an object, its values also set the component's inputs of the same names. The component can always read it
   * from `ModalRef`.
   */
  componentProps?: unknown;
  /**
   * "modal": a page on phones, a dialog from 768 px; "drawer": slides in from the bottom; "compact": small, without a
   * header.
   */
  flavor?: 'modal' | 'drawer' | 'compact';
  size?: 'small' | 'medium' | 'large' | 'full-height';
  /** A CSS length that replaces the height of `size`. */
  customHeight?: string;
  /** Shown in the header until the content renders a `kit-title`. */
  title?: string;
  /** Class of the modal element, for global style rules. */
  cssClass?: string;
  /** Shows a large title that moves into the header when the customer scrolls. */
  collapseTitle?: boolean;
  /** Without a backdrop: the customer can use the page behind the modal. */
  interactWithBackground?: boolean;
  /** By default the root injector of the application. */
  injector?: Injector;
}

/** The options that the data of a modal route can set as `modalConfig`. */
export type ModalRouteConfig = Pick<ModalConfig, 'flavor' | 'size' | 'customHeight' | 'cssClass'>;

export interface AlertConfig {
  title?: string;
  /** Line breaks are kept. With an observable the text can change while the alert is open. */
  message?: string | Observable<string>;
  okBtn: string | { text: string; isDestructive?: boolean };
  cancelBtn?: string;
  icon?: { name: string; themeColor?: ThemeColor };
  /** Its first value closes the alert, for example if the answer isn't needed any more. */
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
  /** Default: 5000. */
  durationInMs?: number;
  /** Default: "bottom". */
  position?: 'top' | 'bottom';
}
