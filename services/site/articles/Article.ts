import type { Period, TaxYear } from '#settings/taxYears';

/** A page of the product's site. */
export interface Article {
  /** Last parts of the addresses under which it is found. */
  names: string[];
  title: string;
  paragraphs: string[];
  /** Lists other articles below the text. */
  more?: readonly Topic[];
}

export interface Topic {
  heading?: string;
  articles: readonly AnyArticle[];
}

/** A page on the law, which goes by tax year; some things are only in some years. */
export interface LawArticle extends Period, Pick<Article, 'names' | 'title'> {
  /** What it says of a year. Figures come from the tables that the computation uses. */
  paragraphs: (year: TaxYear) => readonly (string | false)[];
}

export type AnyArticle = Article | LawArticle;
