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

/**
 * Opens and closes a modal when the address contains a route for the outlet "modal". Add one to the root component of
 * each application.
 */
@Component({ selector: 'kit-modal-outlet', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class KitModalOutlet implements OnInit {
  private readonly router = inject(Router);
  private readonly application = inject(OverlayApplication);
  private readonly address = inject(ModalAddress);
  private modal?: OpenModal;
  /** The modal's address while it is open, and afterwards until it is removed from the URL. */
  private shown?: string;
  /** The URLs that the customer has opened in this modal; the last one is the current URL. */
  private steps: string[] = [];
  private isLeaving = false;
  /**
   * False if a covered page contains this application. Its address may still contain a modal, which must not be shown.
   */
  private isInView = true;

  constructor() {
    pageVisibility(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(takeUntilDestroyed())
      .subscribe((isInView) => {
        this.isInView = isInView;
        void this.follow();
      });
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // Removes the guard of the previous content. The next content sets its own.
      if (event instanceof ResolveEnd && this.modal && innermost(event.state.root) !== innermost(this.root))
        this.modal.canDismiss = undefined;
      if (isLastOf(event)) void this.follow();
    });
  }

  ngOnInit(): void {
    // The modal may be in the address from the start.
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
      this.modal?.removeAtOnce();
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
        () => this.showPrevious(),
      );
      void this.modal.willClose.then(() => this.address.forgetInPages());
    }
  }

  /** If the content leads back to an earlier URL by itself, this removes the later steps instead of adding one. */
  private followSteps(): void {
    const { url } = this.router;
    const previous = this.modal ? this.steps : [];
    this.steps = [...previous.slice(0, previous.includes(url) ? previous.indexOf(url) : undefined), url];
  }

  private showPrevious(): boolean {
    const previous = this.steps.at(-2);
    if (previous) void this.router.navigateByUrl(previous, { replaceUrl: true });
    return !!previous;
  }

  private async leaveAddress(): Promise<void> {
    this.modal = undefined;
    this.isLeaving = true;
    // If the content has started a navigation while it closed the modal, let that finish first. It is not awaited,
    // because it may itself wait until the modal has closed.
    if (!this.router.getCurrentNavigation()) await this.follow();
  }
}

/** Whether no other navigation follows. A cancelled navigation may have been replaced by the next one. */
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
