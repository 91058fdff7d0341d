/*
 * Renders a question or message and emits true for the confirming button and false for the
 * cancelling one. The configuration allows short forms, which two computed values bring into one
 * shape for the template. Pressing the backdrop gives no answer, and the component leaves closing
 * to whoever shows it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { isObservable, of } from 'rxjs';
import { KitAvatar } from '../display/avatar';
import { KitButton } from '../display/button';
import { KitIcon } from '../icons';
import type { AlertConfig } from './configs';

/**
 * Counts the alerts of the whole module, which keeps the ids in the ARIA attributes distinct.
 */
let alerts = 0;

/** A question or a message that the customer has to answer. */
@Component({
  selector: 'kit-alert',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, KitAvatar, KitButton, KitIcon],
  host: { class: 'kit-overlay' },
  template: `
    <div class="kit-backdrop"></div>
    <section
      class="kit-alert"
      role="alertdialog"
      aria-modal="true"
      tabindex="-1"
      [attr.aria-labelledby]="config().title ? id + '-title' : id + '-text'"
      [attr.aria-describedby]="id + '-text'"
    >
      @if (config().icon; as icon) {
        <kit-avatar size="lg" [themeColor]="icon.themeColor"><kit-icon [name]="icon.name" /></kit-avatar>
      }
      @if (config().title; as title) {
        <h2 [id]="id + '-title'">{{ title }}</h2>
      }
      <p [id]="id + '-text'">{{ message() | async }}</p>
      <footer>
        <button
          kitButton
          size="lg"
          [themeColor]="ok().isDestructive ? 'danger' : undefined"
          (click)="answer.emit(true)"
        >
          {{ ok().text }}
        </button>
        @if (config().cancelBtn; as text) {
          <button kitButton attentionLevel="4" size="lg" (click)="answer.emit(false)">{{ text }}</button>
        }
      </footer>
    </section>
  `,
})
export class Alert {
  readonly config = input.required<AlertConfig>();
  readonly answer = output<boolean>();
  protected readonly id = `kit-alert-${++alerts}`;
  /**
   * The async pipe needs an observable, so plain text is wrapped. `computed` returns the same
   * observable until the configuration changes; a new one at each check would make the pipe
   * subscribe again and again.
   */
  protected readonly message = computed(() => {
    const { message } = this.config();
    return isObservable(message) ? message : of(message);
  });
  /**
   * A plain string becomes an object that isn't destructive, so "OK" gives the text "OK" and no
   * danger colour.
   */
  protected readonly ok = computed(() => {
    const { okBtn } = this.config();
    return typeof okBtn === 'string' ? { text: okBtn, isDestructive: false } : okBtn;
  });
}
