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
import { OpsTogglingService } from './ops-toggling.service';

/** Shows its template unless the feature is closed: `*cvxIfOpsEnabled="'key'; else other"`. The key is read once. */
@Directive({ selector: '[cvxIfOpsEnabled]' })
export class IfOpsEnabledDirective implements OnInit, OnDestroy {
  @Input({ required: true }) cvxIfOpsEnabled!: string;
  @Input() cvxIfOpsEnabledElse?: TemplateRef<unknown>;
  private readonly toggles = inject(OpsTogglingService);
  private readonly template = inject(TemplateRef);
  private readonly view = inject(ViewContainerRef);
  private readonly changes = inject(ChangeDetectorRef);
  private subscription?: Subscription;

  ngOnInit(): void {
    this.subscription = this.toggles
      .getOpsToggle(this.cvxIfOpsEnabled)
      .pipe(distinctUntilChanged())
      .subscribe((status) => {
        this.view.clear();
        const template = status?.blocking ? this.cvxIfOpsEnabledElse : this.template;
        if (template) this.view.createEmbeddedView(template);
        this.changes.markForCheck();
      });
  }

  ngOnDestroy(): void {
    this.subscription?.unsubscribe();
  }
}
