import {
  GlobalWorkerOptions,
  getDocument,
  type PDFPageProxy,
  RenderingCancelledException,
  type RenderTask,
  TextLayer,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import workerSrc from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?url';
import { Component, createRef } from 'react';
import { ViewComponent } from '#ui/ViewComponent';

interface PDFViewerProps {
  pdf: ArrayBuffer;
  /** 1 for pages as large as on paper, or as there is room. */
  zoom: number;
  /** The pages cannot be shown, say because the viewer lacks a part of itself. */
  onFail: (error: unknown) => void;
}

/** The pages of a PDF document, one below the other. */
export class PDFViewer extends ViewComponent<PDFViewerProps, { pages: PDFPageProxy[] }> {
  private _close?: () => void;

  override getInitialState() {
    return { pages: [] };
  }

  override async componentMounted(): Promise<void> {
    GlobalWorkerOptions.workerSrc = workerSrc;
    try {
      // The worker keeps the bytes that it gets.
      const loading = getDocument({ data: this.props.pdf.slice(0), isEvalSupported: false });
      this._close = () => void loading.destroy();
      const file = await loading.promise;
      const pages = await Promise.all(Array.from({ length: file.numPages }, (_, index) => file.getPage(index + 1)));
      if (!this.disposed) this.setState({ pages });
    } catch (error) {
      // Whoever has left does not wait for the pages.
      if (!this.disposed) this.props.onFail(error);
    }
  }

  override dispose(): void {
    super.dispose();
    this._close?.();
  }

  override render() {
    return (
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls what has the focus
      <section className="PDFViewer" aria-label="Strony dokumentu" tabIndex={0}>
        {this.state.pages.map((page) => (
          <PDFPage key={page.pageNumber} page={page} zoom={this.props.zoom} onFail={this.props.onFail} />
        ))}
      </section>
    );
  }
}

/** One page: a picture of it, and over it the text, which can be selected, searched and read out. Drawn while in sight. */
class PDFPage extends Component<Pick<PDFViewerProps, 'onFail' | 'zoom'> & { page: PDFPageProxy }> {
  private readonly _element = createRef<HTMLDivElement>();
  private readonly _picture = createRef<HTMLCanvasElement>();
  private readonly _text = createRef<HTMLDivElement>();
  private _inSight = false;
  /** The width of the last drawing. */
  private _width = 0;
  private _drawing: RenderTask | null = null;
  private readonly _sizes = new ResizeObserver(() => this._draw());
  private _places?: IntersectionObserver;

  override componentDidMount(): void {
    const element = this._element.current!;
    const onMoved = ([{ isIntersecting }]: IntersectionObserverEntry[]) => {
      this._inSight = isIntersecting;
      this._draw();
    };
    this._places = new IntersectionObserver(onMoved, { root: element.parentElement, rootMargin: '100%' });
    this._places.observe(element);
    this._sizes.observe(element);
  }

  override componentWillUnmount(): void {
    this._places?.disconnect();
    this._sizes.disconnect();
    this._drawing?.cancel();
  }

  override render() {
    const { page, zoom } = this.props;
    const { height, width } = page.getViewport({ scale: 1 });
    return (
      <div
        className="PDFPage"
        ref={this._element}
        style={{ width: `calc(min(100%, 210mm) * ${zoom})`, aspectRatio: width / height }}
      >
        <canvas ref={this._picture} aria-hidden />
        <div className="textLayer" ref={this._text} />
      </div>
    );
  }

  private _draw(): void {
    const width = this._element.current!.clientWidth;
    if (!this._inSight || !width || width === this._width) return;
    this._width = width;
    this._drawing?.cancel();
    const { onFail, page } = this.props;
    const scale = width / page.getViewport({ scale: 1 }).width;
    const viewport = page.getViewport({ scale: scale * devicePixelRatio });
    const canvas = Object.assign(this._picture.current!, { width: viewport.width, height: viewport.height });
    this._drawing = page.render({ canvas, viewport });
    this._drawing.promise.catch((error) => {
      // One that was cancelled has another behind it.
      if (!(error instanceof RenderingCancelledException)) onFail(error);
    });
    this._write(scale);
  }

  private _write(scale: number): void {
    const container = this._text.current!;
    container.replaceChildren();
    container.style.setProperty('--total-scale-factor', String(scale));
    const { page } = this.props;
    new TextLayer({ textContentSource: page.streamTextContent(), container, viewport: page.getViewport({ scale }) }).render();
  }
}
