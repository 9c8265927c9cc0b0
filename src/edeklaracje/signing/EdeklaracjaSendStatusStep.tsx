import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { getDBFormActions } from '#documents/documentMenu';
import type { DBForm } from '#model/DBForm';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';

/** Last step: how the sending stands. */
export function EdeklaracjaSendStatusStep({ form }: { form: DBForm }) {
  const entries = getDBFormActions([form], [ActionsTypes.FORM_EDEKL_STATUS]);
  return (
    <div className="EdeklaracjaSendStatusStep">
      <table>
        <thead>
          <tr>
            <th>Deklaracja</th>
            <th>Status</th>
          </tr>
        </thead>
        <tbody>
          <tr>
            <td className="form-title" title={form.title ?? undefined}>
              {form.title}
            </td>
            <td aria-live="polite">
              {entries.map((entry) => (
                <SimpleMenuItem
                  key={entry.id}
                  item={entry}
                  icon={entry.icon}
                  onClick={() => AppController.handleAction(entry.action, true)}
                />
              ))}
            </td>
          </tr>
        </tbody>
      </table>
    </div>
  );
}
