import type { ChangeEvent } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { ClassFactory } from '#actions/ClassFactory';
import { edition } from '#core/edition';
import { DBAttachment } from '#data/DBAttachment';
import type { DBObject } from '#data/DBObject';
import { FileUtil } from '#data/FileUtil';
import { SimpleCollection } from '#data/SimpleCollection';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { FileDropper } from '#ui/FileDropper';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { BaseItemPanelBox } from './BaseItemPanelBox';
import { FilesListRenderer } from './FilesListRenderer';
import { SimpleList } from './SimpleList';

interface FilesListProps {
  data: DBObject;
  /** The user may add files. */
  editable: boolean;
}

/** The files that are attached to an item of the drive. */
export class FilesList extends ViewComponent<FilesListProps> {
  private readonly _rows = new ClassFactory(FilesListRenderer);

  override _updateProps({ data }: FilesListProps): void {
    this._clearBindings();
    const { attachments } = data;
    if (!attachments) return;
    this.bindTo(attachments);
    for (const attachment of attachments.source) attachment.parentVO = data;
  }

  override render() {
    const { data, editable } = this.props;
    const count = data.attachments?.length ?? 0;
    if (!editable && !count) return null;
    const list = <SimpleList dataProvider={data.attachments} itemRenderer={this._rows} />;
    return (
      <BaseItemPanelBox title="Załączniki" icon={Icons.ATTACH} numItems={count} settingsProp="itemPanelAttachmentsBox">
        {editable ? (
          <FileDropper onDrop={([file]) => void this._add(file)}>
            {list}
            <label className="addFile link">
              <Icon icon={Icons.ADD_FILE} size={18} /> {T.fileDiskAdd}
              <input type="file" onChange={this._choose} />
            </label>
          </FileDropper>
        ) : (
          list
        )}
      </BaseItemPanelBox>
    );
  }

  private readonly _choose = ({ target }: ChangeEvent<HTMLInputElement>): void => {
    const [file] = target.files ?? [];
    // The same file chosen again counts as a change, too.
    target.value = '';
    if (file) void this._add(file);
  };

  /** The file stands in the list once the drive has it. */
  private async _add(file: File): Promise<void> {
    const { data } = this.props;
    const attachment = Object.assign(new DBAttachment(), {
      title: file.name,
      filename: file.name,
      mimetype: file.type,
      data: file,
      item_id: data.id,
      profile_id: data.profile_id,
      parentVO: data,
    });
    FileUtil.getFileHash(file, (hash) => {
      attachment.md5 = hash;
    });
    data.attachments ??= new SimpleCollection();
    // It may be a new one.
    this._updateProps(this.props);
    try {
      const sharing = await edition.getSharing();
      await sharing.addAttachment(attachment, data.attachments);
      attachment.thumb = file;
      if (!this.disposed) this.forceUpdate();
    } catch (fault) {
      ActionCommands.handleServiceFault(fault as never);
    }
  }
}
