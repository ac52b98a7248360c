export interface Page {
  title: string;
  /** A heading with its text, or a text alone. */
  parts: (string | [heading: string, text: string])[];
}

export interface PageTexts {
  zh: Page;
  en: Page;
}
