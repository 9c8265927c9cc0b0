import { type DragEvent, type ReactNode, useEffect, useState } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from './Icon';

interface FileDropperProps {
  children: ReactNode;
  onDrop: (files: File[]) => void;
}

/** Texts and pictures of the page can be dragged, too. */
const hasFiles = (transfer: DataTransfer | null) => transfer?.types.includes('Files') ?? false;

/** Takes files that are dragged from the computer and dropped on it. */
export function FileDropper({ children, onDrop }: FileDropperProps) {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    // The browser would open a file that misses, in place of the application.
    const refuse = (event: globalThis.DragEvent) => hasFiles(event.dataTransfer) && event.preventDefault();
    for (const type of ['dragover', 'drop'] as const) window.addEventListener(type, refuse);
    return () => {
      for (const type of ['dragover', 'drop'] as const) window.removeEventListener(type, refuse);
    };
  }, []);
  const drop = ({ dataTransfer }: DragEvent) => {
    setOver(false);
    if (dataTransfer.files.length) onDrop([...dataTransfer.files]);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: who has no mouse finds a button inside
    <div
      className="kavelui-FileDropper"
      onDragOver={({ dataTransfer }) => setOver(hasFiles(dataTransfer))}
      onDragLeave={({ currentTarget, relatedTarget }) => setOver(currentTarget.contains(relatedTarget as Node | null))}
      onDrop={drop}
    >
      {children}
      {isOver && (
        <div className="file-drop-target file-drop-dragging-over-target">
          <Icon icon={Icons.UPLOAD} /> Upuść tutaj
        </div>
      )}
    </div>
  );
}
