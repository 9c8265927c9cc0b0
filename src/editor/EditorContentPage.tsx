import { createRef } from 'react';
import type { FormViewVO } from '#data/FormViewVO';
import { BaseForm } from '#fields/BaseForm';
import type { DBFormPage } from '#model/DBFormPage';
import { ViewComponent } from '#ui/ViewComponent';
import type { FormFieldManager } from './FormFieldManager';

interface EditorContentPageProps {
  manager: FormFieldManager;
  page: DBFormPage;
  view: FormViewVO;
}

/** A page as on paper, at the zoom of the editor. Its fields come when it is about to be seen. */
export class EditorContentPage extends ViewComponent<EditorContentPageProps, { isNear: boolean }> {
  private readonly _element = createRef<HTMLDivElement>();
  private _observer: IntersectionObserver | null = null;

  override getInitialState() {
    return { isNear: this.props.page.num === 1 };
  }

  override _updateProps({ view }: EditorContentPageProps): void {
    this._clearBindings();
    this.bindTo(view, 'change', 'zoom');
  }

  override componentMounted(): void {
    if (this.state.isNear) return;
    // The next page is there before the Tab key or the eye gets to it.
    this._observer = new IntersectionObserver(this._come, { rootMargin: '100% 0px' });
    this._observer.observe(this._element.current!);
  }

  override dispose(): void {
    super.dispose();
    this._observer?.disconnect();
  }

  private readonly _come = (entries: IntersectionObserverEntry[]): void => {
    if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
    this._observer!.disconnect();
    this.setState({ isNear: true });
  };

  override render() {
    const { manager, page, view } = this.props;
    const { height = 0, width = 0 } = page;
    const { zoom } = view;
    return (
      <div
        ref={this._element}
        className="EditorContentPage"
        style={{ width: Math.round(width * zoom), height: Math.round(height * zoom) }}
      >
        <div className="formWrapper" style={{ width, height, transform: `scale(${zoom})` }}>
          {this.state.isNear && (
            <BaseForm
              data={manager.formFields}
              formData={manager.formData}
              editorContent={manager}
              omitChange
              notifyChangeEnabled={false}
              onCommit={manager.commit}
            >
              {page.generatedFields}
            </BaseForm>
          )}
        </div>
      </div>
    );
  }
}
