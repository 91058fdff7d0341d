let isWatching = false;

/**
 * Keeps the height of what the on-screen keyboard covers as `--kit-keyboard-height` on the page, for all that stands at
 * the bottom. It is 0 where the keyboard makes the window itself smaller.
 */
export function watchKeyboard(): void {
  const viewport = window.visualViewport;
  if (isWatching || !viewport) return;
  isWatching = true;
  const update = () => {
    // A page that is zoomed in shows less of itself as well.
    const covered = viewport.scale > 1 ? 0 : window.innerHeight - viewport.offsetTop - viewport.height;
    document.documentElement.style.setProperty('--kit-keyboard-height', `${Math.max(0, Math.round(covered))}px`);
  };
  viewport.addEventListener('resize', update);
  viewport.addEventListener('scroll', update);
}
