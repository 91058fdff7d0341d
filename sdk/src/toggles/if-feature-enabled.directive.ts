import {
  ChangeDetectorRef,
  Directive,
  inject,
  Input,
  type OnDestroy,
  type OnInit,
  TemplateRef,
  ViewContainerRef,
} from '@angular/core';
import { distinctUntilChanged, type Subscription } from 'rxjs';
import { FeatureTogglingService } from './feature-toggling.service';

/** Shows its template while a feature is on: `*cvxIfFeatureEnabled="'key'; else other"`. The key is read once. */
@Directive({ selector: '[cvxIfFeatureEnabled]' })
export class IfFeatureEnabledDirective implements OnInit, OnDestroy {
  @Input({ required: true }) cvxIfFeatureEnabled!: string;
  @Input() cvxIfFeatureEnabledElse?: TemplateRef<unknown>;
  private readonly toggles = inject(FeatureTogglingService);
  private readonly template = inject(TemplateRef);
  private readonly view = inject(ViewContainerRef);
  private readonly changes = inject(ChangeDetectorRef);
  private subscription?: Subscription;

  ngOnInit(): void {
    this.subscription = this.toggles
      .isFeatureEnabled(this.cvxIfFeatureEnabled)
      .pipe(distinctUntilChanged())
      .subscribe((isEnabled) => {
        this.view.clear();
        const template = isEnabled ? this.template : this.cvxIfFeatureEnabledElse;
        if (template) this.view.createEmbeddedView(template);
        this.changes.markForCheck();
      });
  }

  ngOnDestroy(): void {
    this.subscription?.unsubscribe();
  }
}
