import { ChangeDetectionStrategy, Component, ElementRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ActivatedRouteSnapshot,
  type Event as RouterEvent,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  ResolveEnd,
  Router,
  RouterOutlet,
} from '@angular/router';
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
  /** The address of the modal that is open, or that was closed and is to go from the address. */
  private shown?: string;
  /** The whole addresses that led to the present content, with its own as the last one. */
  private steps: string[] = [];
  private isLeaving = false;
  /** The page that holds a feature application may be covered, with its modal still in the feature's address. */
  private isInView = true;

  constructor() {
    pageVisibility(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(takeUntilDestroyed())
      .subscribe((isInView) => {
        this.isInView = isInView;
        void this.follow();
      });
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // The next content sets its own guard.
      if (event instanceof ResolveEnd && this.modal && innermost(event.state.root) !== innermost(this.root))
        this.modal.canDismiss = undefined;
      if (isLastOf(event)) void this.follow();
    });
  }

  ngOnInit(): void {
    // The address may have been there first.
    queueMicrotask(() => void this.follow());
  }

  private get root(): ActivatedRouteSnapshot {
    return this.router.routerState.snapshot.root;
  }

  private async follow(): Promise<void> {
    if (this.modal?.isClosing) return;
    const isLeaving = this.isLeaving && this.isInView && this.address.current() === this.shown;
    this.isLeaving = false;
    if (isLeaving) {
      await this.address.leave();
      return;
    }

    const route = this.isInView ? modalRoute(this.root) : undefined;
    if (!route) {
      this.modal?.vanish();
      this.modal = undefined;
      return;
    }
    this.shown = this.address.current();
    this.followSteps();
    const config: ModalConfig = { ...configOf(route), component: ModalRoute };
    if (this.modal) {
      this.modal.configure(config);
    } else {
      this.modal = new OpenModal(
        this.application,
        config,
        () => this.leaveAddress(),
        () => this.showFormer(),
      );
      void this.modal.willClose.then(() => this.address.forgetInPages());
    }
  }

  /** A way back that the content itself offers is no further step. */
  private followSteps(): void {
    const { url } = this.router;
    const former = this.modal ? this.steps : [];
    this.steps = [...former.slice(0, former.includes(url) ? former.indexOf(url) : undefined), url];
  }

  private showFormer(): boolean {
    const former = this.steps.at(-2);
    if (former) void this.router.navigateByUrl(former, { replaceUrl: true });
    return !!former;
  }

  private async leaveAddress(): Promise<void> {
    this.modal = undefined;
    this.isLeaving = true;
    // What the content began as it closed the modal comes first. That may itself wait for the modal, so nobody waits for it
    // here.
    if (!this.router.getCurrentNavigation()) await this.follow();
  }
}

/** Whether the router now rests: a cancelled navigation may have made way for the next one. */
function isLastOf(event: RouterEvent): boolean {
  const goesOn = [NavigationCancellationCode.Redirect, NavigationCancellationCode.SupersededByNewNavigation];
  return (
    event instanceof NavigationEnd ||
    event instanceof NavigationError ||
    (event instanceof NavigationCancel && !goesOn.includes(event.code!))
  );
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
