/*
 * Makes its content inert under a veil during loading and carries the keyboard focus across that
 * time. One effect stores the focused element while the content can still have the focus. A second
 * one runs after rendering: it parks the focus on the host and later gives it back. They share the
 * variable `focused`, so storing must come before the render.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { focusedElement } from '../overlays/stack';
import { wording } from '../page/wording';
import { KitStatus } from '../states/status';
import { holdFocus } from './keep-focus';
import { KitSpinner } from './spinner';

/** Covers its content with a spinner while it loads. The content keeps its size. */
@Component({
  selector: 'kit-loading-overlay',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner, KitStatus],
  host: { class: 'kit-loading-overlay', '[attr.aria-busy]': 'isLoading()' },
  template: `
    <div
      class="kit-loading-content"
      [class.is-hidden]="isLoading() && hideContent()"
      [attr.inert]="isLoading() ? '' : null"
    >
      <ng-content />
    </div>
    @if (isLoading()) {
      <div class="kit-loading-veil" [class.backdrop]="showBackdrop()">
        <kit-spinner /><kit-status class="kit-hidden">{{ loading }}</kit-status>
      </div>
    }
  `,
})
export class KitLoadingOverlay {
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly showBackdrop = input(true, { transform: booleanAttribute });
  readonly hideContent = input(false, { transform: booleanAttribute });

  protected readonly loading = wording('Henter', 'Loading');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let focused: HTMLElement | undefined;
    // Remembers the focused element before the content becomes inert, because the browser then removes the focus.
    effect(() => {
      // A focus outside the overlay stores undefined. This also drops an element from an earlier
      // load, so the effect below leaves the focus alone.
      if (this.isLoading()) focused = host.contains(document.activeElement) ? focusedElement(document) : undefined;
    });
    afterRenderEffect(() => {
      // Read before the early return, so that the effect depends on the signal even when nothing
      // was focused.
      const isLoading = this.isLoading();
      if (!focused) return;
      // The focus returns only if the host still has it. If the customer has moved on in the
      // meantime, it stays where it is.
      if (isLoading) holdFocus([host]);
      else if (document.activeElement === host) focused.focus({ preventScroll: true });
    });
  }
}
