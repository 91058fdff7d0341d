/*
 * Fills a kit empty state with the texts, icon and colour of the model and puts a button inside
 * it. The button calls `forward()` on the navigation instance, which emits the event that asks for
 * the next page.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitButton, KitEmptyState, type ThemeColor } from '@tx-q7700/kit';
import type { PageElementModel } from '../models';
import type { NavigationElementInstance } from './navigation-element-instance';

interface MessagingStateModel extends PageElementModel {
  /**
   * Bound to both `iconName` and `customIconName` of the empty state, so one field serves for
   * either kind of icon.
   */
  icon: string;
  title: string;
  subtitle: string;
  themeColor: ThemeColor;
  /**
   * The only label of the button; there is no default text.
   */
  buttonText: string;
}

/** A message that fills the page, with a button to the next page. */
@Component({
  selector: 'cvx-messaging-state',
  imports: [KitButton, KitEmptyState],
  template: `
    <kit-empty-state
      [iconName]="model().icon"
      [customIconName]="model().icon"
      [title]="model().title"
      [subtitle]="model().subtitle"
      [themeColor]="model().themeColor"
    >
      <button kitButton (click)="instance().forward()">{{ model().buttonText }}</button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagingStateComponent {
  readonly model = input.required<MessagingStateModel>();
  readonly instance = input.required<NavigationElementInstance>();
}
