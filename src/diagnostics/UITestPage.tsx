import type { ReactNode } from 'react';
import { BasePage } from '#core/BasePage';
import { FieldGallery, GalleryRecord } from '#fields/FieldGallery';
import { Gallery } from '#ui/Gallery';

/** Every control, dialog and field, to look at and to try out. */
export class UITestPage extends BasePage {
  private readonly _record = new GalleryRecord();

  override renderContent(): ReactNode {
    return (
      <>
        <Gallery />
        <FieldGallery data={this._record} />
      </>
    );
  }
}
