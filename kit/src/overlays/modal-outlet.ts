import { ChangeDetectionStrategy, Component, ElementRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ActivatedRouteSnapshot,
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  ResolveEnd,
  Router,
  RouterOutlet,
} from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { pageVisibility } from '../page/page-visibility';
import { OverlayApplication } from './application';
import type { ModalConfig, ModalRouteConfig } from './configs';
import { ModalAddress } from './modal-address';
import { OpenModal } from './open-modal';

@Component({
  selector: 'kit-modal-route',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RouterOutlet],
  template: `<router-outlet name="modal" />`,
})
class ModalRoute {}

/** Opens and closes the modal whose address stands in the outlet "modal". One in the root component of an application. */
@Component({ selector: 'kit-modal-outlet', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class KitModalOutlet implements OnInit {
  private readonly router = inject(Router);
  private readonly application = inject(OverlayApplication);
  private readonly address = inject(ModalAddress);
  private modal?: OpenModal;
  private shown?: string;
  /** The page that holds a feature application may be covered, with its modal still in the feature's address. */
  private isInView = true;

  private readonly navigated = this.router.events.pipe(
    filter((event) => [NavigationEnd, NavigationCancel, NavigationError].some((type) => event instanceof type)),
    takeUntilDestroyed(),
  );

  constructor() {
    this.navigated.subscribe(() => this.follow());
    pageVisibility(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(takeUntilDestroyed())
      .subscribe((isInView) => {
        this.isInView = isInView;
        this.follow();
      });
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // The next content sets its own guard.
      if (event instanceof ResolveEnd && this.modal && innermost(event.state.root) !== innermost(this.root))
        this.modal.canDismiss = undefined;
    });
  }

  ngOnInit(): void {
    // The address may have been there first.
    queueMicrotask(() => this.follow());
  }

  private get root(): ActivatedRouteSnapshot {
    return this.router.routerState.snapshot.root;
  }

  private follow(): void {
    const route = this.isInView ? modalRoute(this.root) : undefined;
    if (this.modal?.isClosing) return;
    if (!route) {
      this.modal?.vanish();
      return;
    }
    this.shown = this.address.current();
    const config: ModalConfig = { ...configOf(route), component: ModalRoute };
    if (this.modal) this.modal.configure(config);
    else this.modal = new OpenModal(this.application, config, () => this.leaveAddress());
  }

  private async leaveAddress(): Promise<void> {
    this.modal = undefined;
    // What the content began when it closed the modal comes first.
    while (this.router.getCurrentNavigation()) await firstValueFrom(this.navigated, { defaultValue: undefined });
    if (this.isInView && this.address.current() === this.shown) await this.address.leave();
    else this.follow();
  }
}

const modalRoute = (root: ActivatedRouteSnapshot) => root.children.find(({ outlet }) => outlet === 'modal');

function innermost(root: ActivatedRouteSnapshot) {
  let route = modalRoute(root);
  while (route?.firstChild) route = route.firstChild;
  return route?.routeConfig;
}

function configOf(route: ActivatedRouteSnapshot): ModalRouteConfig {
  return { ...route.data['modalConfig'], ...(route.firstChild && configOf(route.firstChild)) };
}
