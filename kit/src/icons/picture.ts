const drawn = new Map<string, Node | null>();
const fetched = new Map<string, Promise<string>>();

/** The markup behind a picture that is given as markup, as a data address or as an address. */
export function markupOf(svg: string): string | Promise<string> {
  if (svg.trimStart().startsWith('<')) return svg;
  const [, isBase64, data] = /^data:image\/svg\+xml[^,]*?(;base64)?,([^]*)$/.exec(svg) ?? [];
  if (data !== undefined) return isBase64 ? atob(data) : decode(data);
  const present = fetched.get(svg);
  if (present) return present;
  const markup = fetch(svg).then((response) => (response.ok ? response.text() : ''));
  fetched.set(svg, markup);
  // The next icon of that name tries again.
  markup.catch(() => fetched.delete(svg));
  return markup;
}

/** A fresh element for the markup; nothing that is not a drawing. */
export function draw(markup: string): Node | undefined {
  let picture = drawn.get(markup);
  if (picture === undefined) {
    const { documentElement } = new DOMParser().parseFromString(markup, 'image/svg+xml');
    picture = documentElement.nodeName === 'svg' ? cleaned(documentElement) : null;
    drawn.set(markup, picture);
  }
  return picture?.cloneNode(true);
}

/** The drawing without scripts and styles, which would act on the whole page. */
function cleaned(svg: Element): Element {
  svg.querySelectorAll('script, style, foreignObject').forEach((element) => element.remove());
  for (const element of [svg, ...svg.querySelectorAll('*')])
    for (const { name } of [...element.attributes]) if (name.startsWith('on')) element.removeAttribute(name);
  return svg;
}

/** Data addresses are often written with their "%" as it is. */
function decode(data: string): string {
  try {
    return decodeURIComponent(data);
  } catch {
    return data;
  }
}
