import { dismissTop, isBackForTop, layers } from './stack';

/** The part of the browser's Navigation API that is used here. Older browsers don't have it. */
interface BrowserNavigation extends EventTarget {
  currentEntry: { index: number } | null;
  entries(): { sameDocument: boolean }[];
}

/** State of an extra history entry that shows the same page as the entry below it. */
export const SPARE = { kitSpare: true };

const navigationOf = (window: Window) => (window as { navigation?: BrowserNavigation }).navigation;
/** The container stores a feature application's state inside its own state. */
const isSpare = ({ state }: History) => !!(state?.kitSpare ?? state?.feature?.kitSpare);
/** Whether the address contains an open modal, of the container or of a feature application. */
export const hasModal = ({ location }: Document) => /modal(:|%3A)/i.test(location.href);
const isModalOpen = (document: Document) =>
  layers(document).some(({ kind, isClosing }) => kind === 'modal' && !isClosing);
const handled = new WeakSet<Document>();

/**
 * The browser's "back" works like the phone's back key: it goes back in the topmost overlay or closes it. Browsers
 * report "back" only afterwards, so this returns to the previous history entry and hides both steps from the router.
 */
export function handleBrowserBack(document: Document): void {
  const window = document.defaultView;
  if (!window || handled.has(document)) return;
  handled.add(document);
  const navigation = navigationOf(window);
  const look = () => ({
    place: navigation?.currentEntry?.index ?? 0,
    address: window.location.href,
    hasModal: hasModal(document),
    isSpare: isSpare(window.history),
  });
  let present = look();
  let isAway = false;

  if (navigation) {
    navigation.addEventListener('currententrychange', (event) => {
      if ((event as Event & { navigationType?: string }).navigationType !== 'traverse') present = look();
    });
  } else {
    // Without the Navigation API there is no event for a new history entry.
    const { history } = window;
    for (const change of ['pushState', 'replaceState'] as const) {
      const original = history[change].bind(history);
      history[change] = (...entry) => {
        original(...entry);
        present = look();
      };
    }
  }
  const onPopState = (event: Event) => {
    if (isAway) {
      event.stopImmediatePropagation();
      isAway = false;
      dismissTop(document, { back: true });
      return;
    }
    // Without the Navigation API the number of steps is unknown: assume one step back.
    const steps = navigation ? look().place - present.place : -1;
    if (steps < 0 && isBackForTop(document)) {
      event.stopImmediatePropagation();
      isAway = true;
      window.history.go(-steps);
      return;
    }
    const before = present;
    present = look();
    // The extra history entry isn't needed any more, or the modal of the previous entry is just closing. The customer
    // wants to leave the page, so go back one more step.
    const hasClosed = before.isSpare || (before.hasModal && !isModalOpen(document));
    if (steps === -1 && hasClosed && (present.address === before.address || present.hasModal)) {
      present = { ...before, place: present.place };
      event.stopImmediatePropagation();
      window.history.back();
    }
  };
  window.addEventListener('popstate', onPopState, { capture: true });
  window.addEventListener('hashchange', (event) => isAway && event.stopImmediatePropagation(), { capture: true });
}

/**
 * On the first page of a visit "back" would leave the app at once, even if an overlay is open. So an overlay there adds
 * an extra history entry, which later "back" steps skip.
 */
export function addSpareEntry({ defaultView: window }: Document): void {
  // Browsers ignore history entries that were added without a press by the customer.
  if (!window || window.navigator.userActivation?.isActive === false) return;
  const { history } = window;
  const navigation = navigationOf(window);
  const isFirstPage = navigation
    ? !navigation.entries()[(navigation.currentEntry?.index ?? 0) - 1]?.sameDocument
    : !(history.state?.ɵrouterPageId > 0); // Angular's router counts the pages of a visit, from 0.
  if (isFirstPage && !isSpare(history)) history.pushState({ ...history.state, ...SPARE }, '');
}
