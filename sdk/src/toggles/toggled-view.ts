/*
 * Switches between two embedded views as a condition changes. Subclasses supply the condition and
 * the other template. The subscription starts in ngOnInit, replaces the view whenever the value
 * changes, and ends when the directive is destroyed.
 */
import {
  ChangeDetectorRef,
  Directive,
  inject,
  type OnDestroy,
  type OnInit,
  TemplateRef,
  ViewContainerRef,
} from '@angular/core';
import { distinctUntilChanged, type Observable, type Subscription } from 'rxjs';

/**
 * Shows its template while a condition is true, otherwise another template. Later changes of the inputs have no effect.
 */
@Directive()
export abstract class ToggledView implements OnInit, OnDestroy {
  private readonly template = inject(TemplateRef);
  private readonly view = inject(ViewContainerRef);
  private readonly changes = inject(ChangeDetectorRef);
  private subscription?: Subscription;

  protected abstract isOn(): Observable<boolean>;
  protected abstract getOther(): TemplateRef<unknown> | undefined;

  /**
   * The constructor would be too early, because the subclass fields and the required inputs aren't
   * set yet. Equal values in a row are dropped, since each would destroy the view and its state.
   */
  ngOnInit(): void {
    this.subscription = this.isOn()
      .pipe(distinctUntilChanged())
      .subscribe((isOn) => {
        this.view.clear();
        const template = isOn ? this.template : this.getOther();
        if (template) this.view.createEmbeddedView(template);
        this.changes.markForCheck();
      });
  }

  ngOnDestroy(): void {
    this.subscription?.unsubscribe();
  }
}
