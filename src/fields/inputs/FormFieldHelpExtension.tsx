import { FieldHelpAction, type Help } from '../FieldHelpAction';

interface FormFieldHelpExtensionProps {
  help: Help;
  /** Opens the help in the field; without it a popover does. */
  onShow?: () => void;
}

/** The question mark beside an input. */
export function FormFieldHelpExtension({ help, onShow }: FormFieldHelpExtensionProps) {
  if (!help) return null;
  return (
    <div className="FormFieldHelpExtension">
      <FieldHelpAction help={help} onShow={onShow} />
    </div>
  );
}
