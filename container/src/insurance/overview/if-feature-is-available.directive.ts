/*
 * Structural directive that renders one of three things: its element, the `else` template or a
 * spinner. It subscribes to the availability of one feature and rebuilds the view whenever the
 * answer changes, where null means not known yet.
 */
import {
  ChangeDetectorRef,
  DestroyRef,
  Directive,
  inject,
  input,
  type OnInit,
  TemplateRef,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { KitSpinner } from '@tx-q7700/kit';
import { distinctUntilChanged } from 'rxjs';
import type { BanFeature } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';

/**
 * Shows the element if a feature is available: `*banIfFeatureIsAvailable="feature; else other; showLoadingSpinner:
 * true"`. The spinner is shown until that is known.
 */
@Directive({ selector: '[banIfFeatureIsAvailable]' })
export class IfFeatureIsAvailableDirective implements OnInit {
  private readonly availability = inject(FeatureAvailabilityService);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly template = inject(TemplateRef);
  private readonly view = inject(ViewContainerRef);

  readonly banIfFeatureIsAvailable = input.required<BanFeature>();
  readonly banIfFeatureIsAvailableElse = input<TemplateRef<unknown>>();
  readonly banIfFeatureIsAvailableShowLoadingSpinner = input(false);

  /**
   * The required input can't be read in the constructor, hence the subscription here. The feature
   * is read once, so a later change of that input has no effect. Outside the constructor
   * `takeUntilDestroyed` needs the `DestroyRef` passed in.
   */
  ngOnInit(): void {
    this.availability
      .isAvailable(this.banIfFeatureIsAvailable())
      .pipe(distinctUntilChanged(), takeUntilDestroyed(this.destroyRef))
      .subscribe((isAvailable) => {
        this.show(isAvailable);
        // The answer may arrive outside any event of the template, and an `OnPush` parent would
        // not be checked otherwise.
        this.changes.markForCheck();
      });
  }

  private show(isAvailable: boolean | null): void {
    // Clearing first keeps at most one view in the container.
    this.view.clear();
    if (isAvailable === null && this.banIfFeatureIsAvailableShowLoadingSpinner()) {
      this.view.createComponent(KitSpinner);
      return;
    }
    // Null without a spinner ends up here too and is treated like false: the `else` template is
    // shown, or nothing if there is none.
    const template = isAvailable ? this.template : this.banIfFeatureIsAvailableElse();
    if (template) this.view.createEmbeddedView(template);
  }
}
