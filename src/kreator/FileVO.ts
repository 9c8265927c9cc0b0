/** A file: its content and what it is. */
export class FileVO {
  constructor(
    public binary: any = null,
    public mimeType = 'application/pdf',
    public fileName = '',
  ) {}
}
