/** A page of the product's site. */
export interface Article {
  /** Last parts of the addresses under which it is found. */
  names: string[];
  title: string;
  paragraphs: string[];
  /** Lists other articles below the text. */
  more?: Article[];
}
