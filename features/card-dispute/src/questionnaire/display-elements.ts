import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { NavigationElementInstance, PageElementModel } from '@tx-q7700/forms';
import { KitButton, KitCard, KitEmptyState, KitItem, type ThemeColor } from '@tx-q7700/kit';

interface EmptyStateModel extends PageElementModel {
  icon: string;
  title: string;
  subtitle: string;
  themeColor?: ThemeColor;
  showButton?: boolean;
  buttonText?: string;
}

/** A message with a button to the next page. */
@Component({
  selector: 'card-dispute-empty-state',
  imports: [KitButton, KitEmptyState],
  template: `
    <kit-empty-state
      [iconName]="model().icon"
      [themeColor]="model().themeColor ?? 'medium'"
      [title]="model().title"
      [subtitle]="model().subtitle"
    >
      @if (model().showButton) {
        <button kitButton data-testid="forward" (click)="instance().forward()">{{ model().buttonText }}</button>
      }
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyStateElementComponent {
  readonly model = input.required<EmptyStateModel>();
  readonly instance = input.required<NavigationElementInstance>();
}

@Component({
  selector: 'card-dispute-heading-with-subheading',
  imports: [MarkupPipe],
  template: `
    <h2 class="kit-pre-line" [innerHTML]="model().headingText | markup"></h2>
    <p class="kit-pre-line" [innerHTML]="model().subheadingText | markup"></p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xxs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadingWithSubheadingComponent {
  readonly model = input.required<PageElementModel & { headingText: string; subheadingText: string }>();
}

@Component({
  selector: 'card-dispute-small-text',
  imports: [MarkupPipe],
  template: `<p class="kit-text-sm kit-muted kit-pre-line" [innerHTML]="model().text | markup"></p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmallTextComponent {
  readonly model = input.required<PageElementModel & { text: string }>();
}

@Component({
  selector: 'card-dispute-transaction',
  imports: [KitCard, KitItem, MarkupPipe],
  template: `
    <kit-card flat>
      <kit-item>
        <h3 [innerHTML]="model().title | markup"></h3>
        <p [innerHTML]="model().details | markup"></p>
        <span slot="end" class="kit-amount">{{ model().value }}</span>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionElementComponent {
  readonly model = input.required<PageElementModel & { title: string; details: string; value: string }>();
}
