import type { MenuItem } from './contract';

/** Returns all rows in one list, each before its children. */
export function allRows(items: readonly MenuItem[]): MenuItem[] {
  return items.flatMap((item) => [item, ...(item.children ?? [])]);
}

/** Returns the row that is marked at an address. */
export function rowAt(items: readonly MenuItem[], path: string): MenuItem | undefined {
  const rows = allRows(items);
  return (
    rows.find(({ link }) => link?.relativeLink === path) ??
    rows.find(({ link }) => link?.alternativeLinks?.some((part) => path.includes(part))) ??
    rows.find(
      ({ link }) => link?.relativeLink && (link.relativeLink.includes(path) || path.startsWith(link.relativeLink)),
    )
  );
}

/** Whether customers of that bank can have the row. */
export function isForBank({ toggles = [] }: Pick<MenuItem, 'toggles'>, bankNumber: number): boolean {
  return toggles.every(
    ({ key, value }) =>
      !value ||
      (key !== 'showForBanks' && key !== 'hideForBanks') ||
      value.includes(bankNumber) === (key === 'showForBanks'),
  );
}

/** Returns a new list in which `change` was applied to every row, including children. */
function mapRows(items: readonly MenuItem[], change: (item: MenuItem) => MenuItem): MenuItem[] {
  return items.map((item) =>
    change(item.children ? { ...item, children: item.children.map((child) => change(child)) } : item),
  );
}

export function changeRow(
  items: readonly MenuItem[],
  id: string,
  change: (item: MenuItem) => Partial<MenuItem>,
): MenuItem[] {
  return mapRows(items, (item) => (item.id === id ? { ...item, ...change(item) } : item));
}

/** Returns a new list in which only that row is selected. */
export function selectRow(items: readonly MenuItem[], id: string): MenuItem[] {
  return mapRows(items, (item) => ({ ...item, selected: item.id === id }));
}
