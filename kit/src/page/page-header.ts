/*
 * Lays out a heading, an optional balance, lines of text and projected parts. The heading comes
 * from the `title` slot if that has text, otherwise from the `title` input. Inside a `KitPage`,
 * the header also hands its heading over to that page after the first render.
 */
import {
  type AfterContentChecked,
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { KitBalance } from '../figures/balance';
import { KitPage } from './page';

/** The top of a page about one thing, such as an account: its name, its value, further lines and actions. */
@Component({
  selector: 'kit-page-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitBalance],
  host: { class: 'kit-page-header', '[attr.title]': 'null' },
  template: `
    <ng-content select="[slot=avatar]" />
    <h1 #heading [class.quiet]="value()">
      <span><ng-content select="[slot=title]" /></span>
      @if (!hasOwnTitle()) {
        {{ title() }}
      }
    </h1>
    @if (value()) {
      <kit-balance [value]="value()" [unit]="unit()" />
    }
    @if (lines().length > 0) {
      <div class="kit-page-header-lines">
        @for (line of lines(); track $index) {
          <p>{{ line }}</p>
        }
      </div>
    }
    <ng-content select="[slot=flag]" />
    <div class="kit-page-header-actions"><ng-content select="[slot=actions]" /></div>
    <ng-content />
  `,
})
export class KitPageHeader implements AfterContentChecked {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  /**
   * The host clears the attribute of the same name, because the browser would show it as a
   * tooltip.
   */
  readonly title = input('');
  readonly value = input('');
  readonly unit = input('');
  readonly subtitle = input<string | readonly string[]>('');
  protected readonly hasOwnTitle = signal(false);
  /**
   * Accepts one text or several and drops empty ones: "A" gives one line, ["A", ""] also one, and
   * "" none.
   */
  protected readonly lines = computed(() => [this.subtitle()].flat().filter(Boolean));

  constructor() {
    // Null outside a `KitPage`; the header then works on its own.
    const page = inject(KitPage, { optional: true });
    // Waits for the first render because the heading element doesn't exist before. The page gets
    // the `title` signal itself, so it can read later changes.
    afterNextRender(() => page?.takeHeading(this.heading().nativeElement, this.title));
  }

  /** The page may add or remove its own title at any time. */
  ngAfterContentChecked(): void {
    // Only text counts: a slot with just an icon leaves the `title` input in use.
    this.hasOwnTitle.set(!!this.host.querySelector(':scope > h1 > span')?.textContent.trim());
  }
}
