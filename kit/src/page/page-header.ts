import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { KitPage } from './page';

/** The head of a page about one thing: its name, its value, what else there is to say, and what can be done. */
@Component({
  selector: 'kit-page-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-page-header', '[attr.title]': 'null' },
  template: `
    <ng-content select="[slot=avatar]" />
    <h1 [class.quiet]="value() !== ''">
      <ng-content select="[slot=title]">{{ title() }}</ng-content>
    </h1>
    @if (value() !== '') {
      <p class="kit-amount kit-balance">
        {{ value() }}
        @if (unit()) {
          <small class="unit">{{ unit() }}</small>
        }
      </p>
    }
    @for (line of lines(); track $index) {
      <p class="kit-muted">{{ line }}</p>
    }
    <ng-content select="[slot=flag]" />
    <div class="kit-page-header-actions"><ng-content select="[slot=actions]" /></div>
    <ng-content />
  `,
})
export class KitPageHeader {
  readonly title = input('');
  readonly value = input('');
  readonly unit = input('');
  readonly subtitle = input<string | readonly string[]>('');
  protected readonly lines = computed(() => [this.subtitle()].flat().filter(Boolean));

  constructor() {
    inject(KitPage, { optional: true })?.takeHeading(
      inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
      this.title,
    );
  }
}
