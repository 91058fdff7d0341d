/*
 * Joins two sources of one open state, the `expanded` input and presses on the header button, in
 * `isExpanded`. The class, `aria-expanded` and `inert` all derive from it. Collapsed content stays
 * in the DOM, but `inert` keeps it from focus and screen readers.
 */
import {
  type AfterContentChecked,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { KitIcon } from '../icons';

let count = 0;

/**
 * A section that expands and collapses. Without a title and `header` it has no visible button: the page controls it by
 * `expanded`.
 */
@Component({
  selector: 'kit-expandable',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  host: { class: 'kit-expandable', '[class.is-expanded]': 'isExpanded()', '[attr.title]': 'null' },
  template: `
    <button
      class="kit-expandable-header"
      type="button"
      [disabled]="disabled()"
      [attr.aria-expanded]="isExpanded()"
      [attr.aria-controls]="id"
      (click)="toggle()"
    >
      <span class="kit-expandable-title">
        <ng-content select="[slot=header]" />
        @if (title() && !hasOwnHeader()) {
          {{ title() }}
        }
      </span>
      <kit-icon name="arrow-more" />
    </button>
    <div class="kit-expandable-area" [id]="id" [attr.inert]="isExpanded() ? null : ''">
      <div class="kit-expandable-content"><ng-content /></div>
    </div>
  `,
})
export class KitExpandable implements AfterContentChecked {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly title = input('');
  readonly expanded = input(false, { transform: booleanAttribute });
  readonly expandedChange = output<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * A press overrides the input only until `expanded` gets a different value; passing the same
   * value again doesn't reset it.
   */
  protected readonly isExpanded = linkedSignal(this.expanded);
  protected readonly hasOwnHeader = signal(false);
  protected readonly id = `kit-expandable-${++count}`;

  /** The page may add or remove its own header at any time. */
  ngAfterContentChecked(): void {
    // `:scope > button` skips headers of expandables nested in the content. This hook runs before
    // the component's own template is checked, so the title disappears in the same pass.
    this.hasOwnHeader.set(this.host.querySelector(':scope > button [slot=header]') !== null);
  }

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    this.expandedChange.emit(this.isExpanded());
  }
}
