const drawn = new Map<string, Node | null>();
const fetched = new Map<string, Promise<string>>();

/** Returns the SVG markup of an icon that is given as markup, as a data URL, or as a URL. */
export function markupOf(svg: string): string | Promise<string> {
  if (svg.trimStart().startsWith('<')) return svg;
  const [, isBase64, data] = /^data:image\/svg\+xml[^,]*?(;base64)?,([^]*)$/.exec(svg) ?? [];
  if (data !== undefined) return isBase64 ? atob(data) : decode(data);
  const present = fetched.get(svg);
  if (present) return present;
  const markup = fetch(svg).then((response) => (response.ok ? response.text() : ''));
  fetched.set(svg, markup);
  // After a failed request the next icon with this URL tries again.
  markup.catch(() => fetched.delete(svg));
  return markup;
}

/** Returns a new element for the markup; undefined if it isn't an SVG. */
export function draw(markup: string): Node | undefined {
  let picture = drawn.get(markup);
  if (picture === undefined) {
    const { documentElement } = new DOMParser().parseFromString(markup, 'image/svg+xml');
    picture = documentElement.nodeName === 'svg' ? cleaned(documentElement) : null;
    drawn.set(markup, picture);
  }
  return picture?.cloneNode(true);
}

/** Removes scripts, styles and event handlers, which would affect the whole page. */
function cleaned(svg: Element): Element {
  svg.querySelectorAll('script, style, foreignObject').forEach((element) => element.remove());
  for (const element of [svg, ...svg.querySelectorAll('*')])
    for (const { name } of [...element.attributes]) if (name.startsWith('on')) element.removeAttribute(name);
  return svg;
}

/** Data URLs often contain a "%" that isn't encoded. */
function decode(data: string): string {
  try {
    return decodeURIComponent(data);
  } catch {
    return data;
  }
}
