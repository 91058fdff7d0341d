import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { KEYBOARD_PLUGIN, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { filter } from 'rxjs';

/** Content of a small modal that tells of something new; it goes with the customer's next move. */
@Component({
  selector: 'contact-feature-hint',
  imports: [KitTitle],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @if (iconUrl(); as url) {
      <img height="70" [src]="url" alt="" />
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
  readonly title = input.required<string>();
  readonly iconUrl = input<string>();

  constructor() {
    const destroyRef = inject(DestroyRef);
    const modal = inject(ModalRef, { optional: true });
    const window = inject(WINDOW_TOKEN);
    const close = () => void modal?.close();

    window.addEventListener('click', close, { capture: true });
    destroyRef.onDestroy(() => window.removeEventListener('click', close, { capture: true }));
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(close);
    if (inject(Platform).is('hybrid')) {
      const listener = inject(KEYBOARD_PLUGIN).addListener('keyboardDidShow', close);
      destroyRef.onDestroy(() => void listener.then(({ remove }) => remove()));
    }
  }
}
