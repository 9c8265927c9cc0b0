/** A member to search and how to compare it. */
export class SearcherTextFilterFieldVO {
  constructor(
    public prop: string,
    public ignoreCase = true,
    public ignorePolishChars = true,
  ) {}
}
