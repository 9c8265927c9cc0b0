import { ActionsTypes } from '#actions/ActionsTypes';
import { Icons } from '#settings/Icons';
import { Box } from '#ui/Box';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { DeviceUtil } from '#util/DeviceUtil';

const { FORM_PREVIEW, PDF_DISK, PDF_MAIL, PRINTER } = ActionsTypes;

const BUTTONS: [label: string, icon: string, action: string][] = [
  ['Zobacz deklarację z UPO', Icons.PREVIEW, FORM_PREVIEW],
  ['Wydrukuj deklarację z UPO', Icons.PRINT, PRINTER],
  ['Pobierz PDF z UPO', Icons.DOWNLOAD, PDF_DISK],
  ['Wyślij PDF z UPO', Icons.EMAIL, PDF_MAIL],
];

/** What can be done with a form that has its receipt. */
export function ReceiptButtons({ onAction }: { onAction: (action: string) => void }) {
  const buttons = BUTTONS.filter(([, , action]) => action !== PRINTER || DeviceUtil.isDesktopNotIE());
  return (
    <Box className="ReceiptButtons">
      {buttons.map(([label, icon, action]) => (
        <Button key={action} modifier="quiet" onClick={() => onAction(action)}>
          <Icon icon={icon} size={24} /> {label}
        </Button>
      ))}
    </Box>
  );
}
