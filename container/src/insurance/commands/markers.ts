/*
 * Defines the marker pattern and prepares the texts of a policy for it. `resolveMarkers` works on
 * copies, keeps the markers whose command is known and attaches to each text the commands it may
 * refer to.
 */
import {
  type BancassuranceCommand,
  BancassuranceTextType,
  type InsurancePolicyDetails,
  type TextGroupSection,
} from '../core/contract';

type Commands = readonly BancassuranceCommand[];

/** Matches "@[link text]{command id}". */
const regexMarkerParts = ['@\\[', '(.*?)', '\\]\\{', '(.*?)', '\\}'];
/**
 * Code that splits by this pattern counts on exactly two groups, text before id. With the global
 * flag, `test` and `exec` would keep a position between calls; `split` and `replace` don't depend
 * on one.
 */
export const marker = new RegExp(regexMarkerParts.join(''), 'g');

/**
 * Adds the commands of its group, section and page to each text. A marker without a matching command becomes plain
 * text.
 */
export function resolveMarkers(details: InsurancePolicyDetails): InsurancePolicyDetails {
  const { commands, faq, coverages, purchasables } = details;
  return {
    ...details,
    faq: resolveSection(faq, commands),
    coverages: resolveSection(coverages, commands),
    purchasables: resolveSection(purchasables, commands),
  };
}

function resolveSection(section: TextGroupSection | undefined, ofPage: Commands): TextGroupSection | undefined {
  if (!section) return undefined;
  const commands = [...section.commands, ...ofPage];
  return {
    ...section,
    commands,
    description: withKnown(section.description, commands),
    remarks: withKnown(section.remarks, commands),
    textGroups: section.textGroups.map((group) => ({
      ...group,
      texts: group.texts.map((element) => {
        // Headings can't contain links.
        const isHeader = element.type === BancassuranceTextType.HEADER;
        // Ordered from the nearest list to the page, so a lookup that takes the first match
        // prefers the text's own command.
        const known = isHeader ? [] : [...(element.commands ?? []), ...group.commands, ...commands];
        return { ...element, commands: known, text: withKnown(element.text, known) };
      }),
    })),
  };
}

/**
 * A missing text becomes an empty string.
 */
const withKnown = (text: string | null, commands: Commands) =>
  `${text ?? ''}`.replace(marker, (mark, linkText: string, id: string) =>
    commands.some((command) => command.id === id) ? mark : linkText,
  );
