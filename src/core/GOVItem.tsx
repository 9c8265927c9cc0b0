import { Image } from '#ui/Image';

interface GOVItemProps {
  /** The commune's name and coat of arms. */
  data: { gv_herb?: string; gv_name?: string } | null;
  logoSize?: number;
}

/** The commune that the application runs for. */
export function GOVItem({ data, logoSize = 150 }: GOVItemProps) {
  if (!data) return null;
  const { gv_herb: arms, gv_name: name } = data;
  return (
    <div className="GOVItem">
      {logoSize > 0 && arms && <Image src={arms} style={{ maxWidth: logoSize, maxHeight: logoSize }} />}
      <h5>{name}</h5>
    </div>
  );
}
