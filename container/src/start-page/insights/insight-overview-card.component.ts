import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output, type TemplateRef } from '@angular/core';
import { KitFlag, KitPlaceholder, type ThemeColor } from '@tx-q7700/kit';
import { OverviewCardComponent, type OverviewCardData } from '../overview/overview-card.component';

/** A line below the key figure. */
export interface InsightItem {
  readonly title: string;
  /** A formatted text. */
  readonly value: string;
  readonly valueFlagColor?: ThemeColor;
}

/** Summarizes a part of the customer's finances: one key figure, and a few lines of details. */
@Component({
  selector: 'tmq-insight-overview-card',
  imports: [KitFlag, KitPlaceholder, NgTemplateOutlet, OverviewCardComponent],
  templateUrl: './insight-overview-card.component.html',
  styleUrl: './insight-overview-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightOverviewCardComponent {
  readonly data = input.required<OverviewCardData>();
  readonly items = input<readonly InsightItem[]>([]);
  readonly keyValue = input('');
  readonly keySubTitle = input('');
  readonly isLoading = input(false);
  readonly isError = input(false);
  /** Shown beside the key figure. */
  readonly decorationTemplate = input<TemplateRef<unknown>>();
  readonly cardClick = output<Event>();
  readonly retry = output();
}
