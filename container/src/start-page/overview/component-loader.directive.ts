/*
 * Fetches a component class on demand and creates it at the position of the directive. The
 * configuration is read once at the start, so a later change of it loads nothing new.
 */
import {
  DestroyRef,
  Directive,
  inject,
  input,
  type OnInit,
  reflectComponentType,
  signal,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { DashboardCard } from '../contract';

export interface OverviewCardItem {
  readonly component: () => Promise<Type<unknown>>;
  readonly data: DashboardCard;
  readonly isRare?: boolean;
}

/** Loads a card of the start page, and creates it in this place. */
@Directive({ selector: '[tmqComponentLoader]', exportAs: 'tmqComponentLoader' })
export class ComponentLoaderDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly place = inject(ViewContainerRef);
  readonly configuration = input.required<OverviewCardItem>();
  readonly isLoading = signal(true);

  async ngOnInit(): Promise<void> {
    this.place.clear();
    const { component, data } = this.configuration();
    // If a card can't be loaded, its place stays empty.
    const type = await component().catch(() => undefined);
    // Also reached after a failed load, so the loading state ends in both cases.
    this.isLoading.set(false);
    // The page may have been left during the wait, and a destroyed place can't take a new card.
    if (!type || this.destroyRef.destroyed) return;
    const card = this.place.createComponent(type);
    // Some cards declare no such input, and setting an unknown one is an error in Angular.
    if (reflectComponentType(type)?.inputs.some(({ propName }) => propName === 'card')) card.setInput('card', data);
    card.changeDetectorRef.markForCheck();
  }
}
