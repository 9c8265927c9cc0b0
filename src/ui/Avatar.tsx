import { useState } from 'react';

interface AvatarProps {
  className?: string;
  /** Pixels. */
  size?: number;
  image?: string | null;
  /** Stands in for a missing picture. */
  text?: string | null;
  backgroundColor?: string;
}

/** The round picture of a person, who is named beside it. */
export function Avatar({ backgroundColor = '#000', className, image, size = 30, text }: AvatarProps) {
  const [broken, setBroken] = useState<string | null>(null);
  const classes = `kavelui-Avatar ${className ?? ''}`;
  if (image && image !== broken) {
    return <img className={classes} width={size} height={size} src={image} alt="" onError={() => setBroken(image)} />;
  }
  return (
    // Letters of a picture are no text: whoever reads or speaks the name of the person means what stands beside it.
    <div
      className={classes}
      style={{ width: size, height: size, fontSize: Math.round(size / 2), backgroundColor }}
      data-text={text}
      aria-hidden
    />
  );
}
