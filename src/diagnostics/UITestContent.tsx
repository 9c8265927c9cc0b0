import { useEffect, useRef, useState } from 'react';
import { FileDownloadProgressBar } from '#core/FileDownloadProgressBar';
import { FieldGallery, GalleryRecord } from '#fields/FieldGallery';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Gallery } from '#ui/Gallery';
import { GallerySection } from '#ui/GallerySection';
import { Icon } from '#ui/Icon';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { FormTester } from './inputs/FormTester';
import { InputsTester } from './inputs/InputsTester';

/** Pictures of other sizes, that stand alone. */
const NO_ICONS = /^(dymek|symulator|logo|google|facebook|twoj_epit|preloader|default)/i;

/** Every control, dialog, field and icon, to look at and to try out. */
export function UITestContent() {
  const [record] = useState(() => new GalleryRecord());
  const content = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // One of the fields takes the focus when it appears, and the page would stand there.
    const timer = setTimeout(() => content.current!.scrollIntoView(), 150);
    return () => clearTimeout(timer);
  }, []);
  return (
    <div ref={content} className="UITestContent">
      <GallerySection title="Inputs">
        <InputsTester />
      </GallerySection>
      <GallerySection title="Form">
        <FormTester />
      </GallerySection>
      <Gallery />
      <GallerySection title="ProgressBar">
        <Button onClick={showProgressBar}>Pobieranie...</Button>
      </GallerySection>
      <GallerySection title="Ikony">{renderIcons()}</GallerySection>
      <FieldGallery data={record} />
    </div>
  );
}

function showProgressBar(): void {
  PopupManager.instance?.addOverlay(
    <FileDownloadProgressBar />,
    null,
    null,
    new PopoverOptionsVO({ modal: false, cancelable: true }),
  );
}

function renderIcons() {
  const icons = Object.entries(Icons).filter(([id]) => !NO_ICONS.test(id));
  return icons
    .sort(([a], [b]) => a.localeCompare(b))
    .map(([id, icon]) => (
      <figure key={id} className="icon-wrapper">
        {icon ? <Icon icon={icon} size={28} /> : '?'}
        <figcaption className="icon-title">{id}</figcaption>
      </figure>
    ));
}
