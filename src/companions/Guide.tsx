/*
 * Splits a text into lines and renders headings and paragraphs, leaving out blank lines.
 */
import { Text } from '@/ui';

/** A long text in chapters: "【Guide】" stands above them all, "#Why?#" above one. */
export function Guide({ text }: { text: string }) {
  const lines = text.split('\n').filter((line) => line.trim());
  // "#Why?#" gives the sign "#" and the heading "Why?"; a line without a closing mark doesn't
  // match and becomes a paragraph.
  return lines.map((line) => {
    const [, sign, heading] = line.match(/^\s*([#【])(.+)[#】]\s*$/) ?? [];
    if (!heading) {
      return (
        <Text key={line} long tone="secondary">
          {line}
        </Text>
      );
    }
    const look =
      sign === '#'
        ? ({ kind: 'title', style: { marginTop: 12, marginBottom: 4 } } as const)
        : ({ kind: 'caption', tone: 'secondary' } as const);
    return (
      <Text key={line} role="heading" aria-level={2} {...look}>
        {heading}
      </Text>
    );
  });
}
