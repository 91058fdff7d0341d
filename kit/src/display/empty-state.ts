import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { KitIcon } from '../icons';
import type { ThemeColor } from '../theme';
import { KitAvatar } from './avatar';
import { elementsAround, holdFocus, isFocusHeldAround } from './keep-focus';

/** The button that was used last; when it comes again, as "Try again" does, it gets the focus back. */
let usedButton = '';

/** Stands where there is nothing to show: says what will be here, or what went wrong, and what to do. */
@Component({
  selector: 'kit-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitIcon],
  host: { class: 'kit-empty-state', '[attr.title]': 'null' },
  template: `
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
  `,
})
export class KitEmptyState {
  readonly iconName = input<string>();
  readonly customIconName = input<string>();
  readonly themeColor = input<ThemeColor>('medium');
  readonly title = input('');
  readonly subtitle = input('');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let around: HTMLElement[] = [];
    host.addEventListener('focusin', ({ target }) => {
      around = elementsAround(host);
      usedButton = nameOf(target as Element);
    });
    // Its button mostly brings what takes its place.
    inject(DestroyRef).onDestroy(() => queueMicrotask(() => holdFocus(around)));
    afterNextRender(() => {
      if (!isFocusHeldAround(host)) return;
      [...host.querySelectorAll<HTMLElement>('a, button')].find((button) => nameOf(button) === usedButton)?.focus();
    });
  }
}

const nameOf = (element: Element) => element.textContent.trim();
