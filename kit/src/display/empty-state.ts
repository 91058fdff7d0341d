import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';
import { type ThemeColor, themeValue } from '../theme';
import { KitAvatar } from './avatar';
import { KitButton } from './button';
import { elementsAround, holdFocus, isFocusHeldAround } from './keep-focus';

/**
 * The text of the button that was used last. If the same button appears again, such as "Try again", it gets the focus
 * back.
 */
let usedButton = '';

/**
 * `part` fills a part of a page, `page` a whole page. `blocking` replaces the whole app, and adds the bank's name and a
 * picture of a sun.
 */
export type StateSize = 'part' | 'page' | 'blocking';

/** Shown if there is no content: says what will be here or what went wrong, and what the customer can do. */
@Component({
  selector: 'kit-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitButton, KitIcon],
  host: {
    class: 'kit-empty-state',
    '[class]': '"is-" + size()',
    '[attr.title]': 'null',
    '[attr.role]': 'retries.observed ? "alert" : null',
  },
  template: `
    @if (size() === 'blocking') {
      <h1 class="kit-state-bank"><span class="kit-logo" role="img" [attr.aria-label]="bankName()"></span></h1>
    }
    @if (iconName() || customIconName()) {
      <kit-avatar size="lg" [themeColor]="themeColor()">
        <kit-icon [name]="iconName()" [customName]="customIconName()" />
      </kit-avatar>
    }
    @if (title()) {
      <h2>{{ title() }}</h2>
    }
    @if (subtitle()) {
      <p>{{ subtitle() }}</p>
    }
    <ng-content />
    @if (retries.observed) {
      <button kitButton attentionLevel="3" (click)="retries.next()"><kit-icon name="update" />{{ retryText() }}</button>
    }
    @if (size() === 'blocking') {
      <svg class="kit-scene" aria-hidden="true">
        <circle class="glow" cx="50%" cy="170" r="168" />
        <circle class="glow" cx="50%" cy="170" r="108" />
        <circle class="sun" cx="50%" cy="170" r="52" />
        <svg viewBox="0 -8 620 72" preserveAspectRatio="none" y="128" width="100%" height="72">
          <path class="far" d="M0 14c90-18 190-20 310-6s220 10 310-8v64H0z" />
          <path class="near" d="M0 42c120-16 230-10 340 0s190 6 280-6v28H0z" />
        </svg>
      </svg>
    }
  `,
})
export class KitEmptyState {
  readonly iconName = input<string>();
  readonly customIconName = input<string>();
  readonly themeColor = input<ThemeColor>('medium');
  readonly title = input('');
  readonly subtitle = input('');
  readonly size = input<StateSize>('part');
  readonly retryText = input(wording('Prøv igen', 'Try again'));
  protected readonly retries = new Subject<void>();
  /** The "Try again" button is shown only if this output has a listener. */
  readonly retry = outputFromObservable(this.retries);
  private readonly document = inject(DOCUMENT);
  protected readonly bankName = computed(() =>
    this.size() === 'blocking' ? themeValue(this.document, 'bank-name').replace(/^['"]|['"]$/g, '') : '',
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let around: HTMLElement[] = [];
    host.addEventListener('focusin', ({ target }) => {
      around = elementsAround(host);
      usedButton = nameOf(target as Element);
    });
    // A press on its button usually removes this element. The focus moves to an element around it, so that it isn't
    // lost.
    inject(DestroyRef).onDestroy(() => queueMicrotask(() => holdFocus(around)));
    afterNextRender(() => {
      if (!isFocusHeldAround(host)) return;
      [...host.querySelectorAll<HTMLElement>('a, button')].find((button) => nameOf(button) === usedButton)?.focus();
    });
  }
}

const nameOf = (element: Element) => element.textContent.trim();
