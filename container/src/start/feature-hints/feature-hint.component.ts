/*
 * Draws a hint and closes its modal at the next click, at the start of a navigation or, in the
 * hybrid app, when the keyboard appears. The constructor sets up the listeners, and destruction
 * takes them down. Destruction is also what reports the hint as closed, so the report does not
 * depend on how the modal went away.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KEYBOARD_PLUGIN, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { filter } from 'rxjs';
import { FeatureHintActions } from '../contract';

/** Content of a hint's modal; it goes with the customer's next move. */
@Component({
  selector: 'tmq-feature-hint',
  imports: [KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ title() | translate }}</kit-title>
    @if (iconUrl()) {
      <img class="icon" [src]="iconUrl()" alt="" />
    }
    <ng-content select="[slot=icon]" />
    <p class="kit-center"><ng-content /></p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureHintComponent {
  /**
   * Null outside a modal, where closing then does nothing.
   */
  private readonly modal = inject(ModalRef, { optional: true });

  /** A translation key. */
  readonly title = input.required<string>();
  readonly iconUrl = input<string>();

  constructor() {
    const destroyRef = inject(DestroyRef);
    const store = inject(Store);
    const window = inject(WINDOW_TOKEN);
    const close = () => void this.modal?.close();

    // In the capture phase the click is seen even if an element further down stops it. Removal
    // needs the same function and the same capture setting.
    window.addEventListener('click', close, { capture: true });
    destroyRef.onDestroy(() => {
      window.removeEventListener('click', close, { capture: true });
      store.dispatch(FeatureHintActions.featureHintClosed());
    });
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(close);
    if (inject(Platform).is('hybrid')) {
      // A promise: removal waits for it, so a component destroyed early still gets rid of its
      // listener.
      const listener = inject(KEYBOARD_PLUGIN).addListener('keyboardDidShow', close);
      destroyRef.onDestroy(() => void listener.then(({ remove }) => remove()));
    }
  }
}
