import { useEffect, useState } from 'react';
import type { DBAttachment } from '#data/DBAttachment';
import { FileUtil } from '#data/FileUtil';
import { Icon } from '#ui/Icon';

interface FileAvatarProps {
  data: DBAttachment;
  /** Pixels. */
  size?: number;
  /** As large as the picture is. */
  full?: boolean;
  onSelect?: () => void;
}

/** The picture that a file holds, or the sign of its kind. */
export function FileAvatar({ data, full = false, onSelect, size = 18 }: FileAvatarProps) {
  const source = useSource(data);
  const box = full ? {} : { width: size, height: size };
  return (
    <div className={full ? 'FileAvatar fileAvatar-full' : 'FileAvatar'}>
      {source ? (
        // biome-ignore lint/a11y: who has no mouse opens the file from its menu
        <img {...box} src={source} alt="" onClick={onSelect} />
      ) : (
        <Icon icon={FileUtil.getFileIcon(data.mimetype)} size={full ? 64 : size} />
      )}
    </div>
  );
}

/** A picture that was chosen since the start is shown as it is, another one as the drive has made it small. */
function useSource({ data, mimetype, thumb, thumb_url }: DBAttachment): string | null {
  const file = FileUtil.isImage(mimetype) ? (thumb ?? data) : null;
  const [source, setSource] = useState<string | null>(null);
  useEffect(() => {
    if (!(file instanceof Blob)) return;
    const address = URL.createObjectURL(file);
    setSource(address);
    return () => URL.revokeObjectURL(address);
  }, [file]);
  return source ?? thumb_url;
}
