/*
 * Reads the slides of a pptx, a zip of XML files, into one outline. The relations are read first,
 * since the presentation names its slides only by relation id; then each slide is parsed in the
 * order of the show and its shapes are added to the shared outline. A shape becomes a table, a
 * heading, list items or plain paragraphs, depending on its rows and its placeholder. A damaged or
 * oversized file ends in Unreadable.
 */
import { XMLParser } from 'fast-xml-parser';
import { unzipSync } from 'fflate';
import { type Block, outline } from '../words/from-text';
import { Unreadable } from './faults';

const MOST_BYTES = 200 * 1024 * 1024;

/** An element as it stands in its file: its parts in order under its name, what it says beside. */
type Element = Record<string, Element[]> & { ':@'?: Record<string, string>; '#text'?: unknown };

/**
 * Order is kept because text and line breaks stand side by side in a paragraph. Values stay
 * untrimmed strings: the space in "two " keeps it apart from the next run, and "007" doesn't turn
 * into 7.
 */
const parser = new XMLParser({
  preserveOrder: true,
  ignoreAttributes: false,
  attributeNamePrefix: '',
  parseTagValue: false,
  trimValues: false,
  htmlEntities: true,
});

export function blocksOfSlides(bytes: Uint8Array): Block[] {
  const files = unpacked(bytes);
  const elementsOf = (path: string): Element[] => {
    const xml = files[path] && new TextDecoder().decode(files[path]);
    if (!xml || /<!DOCTYPE/i.test(xml)) throw new Unreadable('damaged');
    return parser.parse(xml);
  };
  const places = new Map(
    allOf(elementsOf('ppt/_rels/presentation.xml.rels'), 'Relationship').map(({ ':@': at }) => [
      at!.Id,
      at!.Target!,
    ]),
  );
  const text = outline();
  for (const { ':@': at } of allOf(elementsOf('ppt/presentation.xml'), 'p:sldId')) {
    const place = places.get(at?.['r:id'] ?? '');
    if (!place) continue;
    // A target is relative to ppt/ unless it starts with a slash: slides/slide1.xml and
    // /ppt/slides/slide1.xml both give ppt/slides/slide1.xml, the name in the zip.
    const path = place.startsWith('/') ? place.slice(1) : `ppt/${place}`;
    // A slide that isn't in the zip is skipped here, since elementsOf would throw and lose the
    // others.
    if (files[path]) addSlide(text, elementsOf(path));
  }
  return text.blocks;
}

/** Only the slides are unpacked, and nothing that would grow to gigabytes. */
function unpacked(bytes: Uint8Array) {
  let size = 0;
  try {
    return unzipSync(bytes, {
      filter({ name, originalSize }) {
        if (
          !/^ppt\/(?:presentation\.xml|_rels\/presentation\.xml\.rels|slides\/[^/]+\.xml)$/.test(
            name,
          )
        ) {
          return false;
        }
        size += originalSize;
        // The sum counts, not the single file: of two with 120 MiB each, the second stops the
        // unpacking. The catch below passes this fault on unchanged.
        if (size > MOST_BYTES) throw new Unreadable('tooLong');
        return true;
      },
    });
  } catch (error) {
    throw error instanceof Unreadable ? error : new Unreadable('damaged');
  }
}

const partsOf = (element: Element): [name: string, parts: Element[]][] =>
  Object.entries(element).filter(
    (entry): entry is [string, Element[]] => entry[0] !== ':@' && Array.isArray(entry[1]),
  );

/** Every element of that name, however deep, in the order of the file. */
function allOf(elements: Element[], wanted: string): Element[] {
  // A match isn't searched further, so an element never comes back together with one of the same
  // name inside it.
  return elements.flatMap((element) =>
    partsOf(element).flatMap(([name, parts]) =>
      name === wanted ? [element] : allOf(parts, wanted),
    ),
  );
}

function textOf(elements: Element[]): string {
  return elements
    .flatMap((element) =>
      partsOf(element).map(([name, parts]) => {
        if (name === 'a:t') return parts.map((part) => String(part['#text'] ?? '')).join('');
        return name === 'a:br' ? ' ' : textOf(parts);
      }),
    )
    .join('');
}

const paragraphsOf = (elements: Element[]) =>
  allOf(elements, 'a:p').map((paragraph) => ({
    text: textOf([paragraph]).replace(/\s+/g, ' ').trim(),
    level: Number(allOf([paragraph], 'a:pPr')[0]?.[':@']?.lvl ?? 0),
  }));

/** What stands on every slide. */
const MARGINS = ['sldNum', 'dt', 'ftr', 'hdr'];

function addSlide(text: ReturnType<typeof outline>, slide: Element[]) {
  for (const shape of shapesOf(slide)) {
    const rows = allOf([shape], 'a:tr').map((row) =>
      allOf([row], 'a:tc').map((cell) =>
        paragraphsOf([cell])
          .map((paragraph) => paragraph.text)
          .join(' ')
          .trim(),
      ),
    );
    if (rows.length > 0) {
      text.table({ head: rows[0]!, rows: rows.slice(1) });
      continue;
    }
    // A placeholder without a type counts as body, so its paragraphs become list items; a shape
    // without a placeholder has no role and gives plain paragraphs.
    const role = allOf([shape], 'p:ph')[0]?.[':@']?.type ?? (allOf([shape], 'p:ph')[0] && 'body');
    const paragraphs = paragraphsOf([shape]).filter((paragraph) => paragraph.text);
    if (paragraphs.length === 0 || MARGINS.includes(role ?? '')) continue;
    if (role === 'title' || role === 'ctrTitle') {
      const title = paragraphs.map((paragraph) => paragraph.text).join(' ');
      text.heading(role === 'title' ? 2 : 1, title);
      continue;
    }
    text.endItems();
    for (const paragraph of paragraphs) {
      if (role === 'body') text.item(paragraph.level, paragraph.text);
      else text.paragraph(paragraph.text);
    }
  }
}

/** The title first, wherever it lies among the others. */
function shapesOf(slide: Element[]) {
  const shapes = [...allOf(slide, 'p:sp'), ...allOf(slide, 'p:graphicFrame')];
  // Gives 0 for a title, which ascending order puts first. The sort is stable, so the other shapes
  // keep their order, with tables behind the text.
  const isTitle = (shape: Element) =>
    /title/i.test(allOf([shape], 'p:ph')[0]?.[':@']?.type ?? '') ? 0 : 1;
  return shapes.sort((a, b) => isTitle(a) - isTitle(b));
}
