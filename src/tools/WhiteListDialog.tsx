import { createRef, type ReactElement, type ReactNode } from 'react';
import type { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { PopupManager } from '#ui/PopupManager';
import { ToolDialog } from './ToolDialog';

/** A question to the list of VAT payers. It gives way to the answer; without one it stays as it was filled in. */
export abstract class WhiteListDialog<R extends BindableObject> extends ToolDialog<object, { error: string | null }> {
  static override defaultProps = { ...ToolDialog.defaultProps, commitButtonLabel: 'Zweryfikuj' };

  protected readonly _form = createRef<BaseForm>();
  /** What the user asks for. */
  protected abstract readonly _search: R;
  private _isSearching = false;

  protected abstract _renderFields(): ReactNode;

  /** Gives the dialog with the answer, or a text that tells why there is none. */
  protected abstract _ask(): Promise<ReactElement | string>;

  override renderContent(): ReactNode {
    const { error } = this.state;
    return (
      <>
        <BaseForm ref={this._form} data={this._search} onSubmit={this.commit}>
          {this._renderFields()}
        </BaseForm>
        {error && <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} content={error} />}
      </>
    );
  }

  override async commit(): Promise<void> {
    if (this._isSearching) return;
    this._isSearching = true;
    this._form.current!.commitInputs();
    this.setState({ error: null } as any);
    const answer = await this._ask();
    this._isSearching = false;
    if (this._disposed) return;
    if (typeof answer === 'string') {
      this.setState({ error: answer } as any);
      return;
    }
    this.forceClose();
    PopupManager.instance!.addOverlay(answer);
  }
}
