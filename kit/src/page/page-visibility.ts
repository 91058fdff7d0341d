import { defer, distinctUntilChanged, EMPTY, filter, fromEvent, map, merge, type Observable, of } from 'rxjs';

// Ionic's page events don't bubble, so the document listens with `capture`.
const shown = new WeakSet<EventTarget>();
document.addEventListener('ionViewDidEnter', ({ target }) => shown.add(target!), { capture: true });
document.addEventListener('ionViewWillLeave', ({ target }) => shown.delete(target!), { capture: true });

/** Whether the page that contains the element is visible. Considers its own page stack and all outer ones. */
export function pageVisibility(element: HTMLElement): Observable<boolean> {
  const covered = () => element.closest('.ion-page-hidden') !== null;
  const around = (name: string, value: boolean) =>
    fromEvent(document, name, { capture: true }).pipe(
      filter(({ target }) => (target as Node).contains(element) && !covered()),
      map(() => value),
    );
  // If the element was created after the page's event, report the page as visible now.
  const already = defer(() => {
    const page = element.closest('ion-router-outlet > *');
    return page && shown.has(page) && !covered() ? of(true) : EMPTY;
  });
  return merge(already, around('ionViewDidEnter', true), around('ionViewWillLeave', false)).pipe(
    distinctUntilChanged(),
  );
}
