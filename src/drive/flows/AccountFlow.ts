import type { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { T } from '#texts/T';
import type { AccountManager } from '../AccountManager';
import { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import type { AccountForm, AccountFormProps } from '../ports';

/** The user fills in a form of the account until the drive accepts it or he closes it. */
export abstract class AccountFlow<Answer = unknown, Manager extends AccountManager = AccountManager> extends Operation<void> {
  constructor(
    protected readonly manager: Manager,
    protected readonly data = new KavelDriveLoginRegisterVO(),
  ) {
    super();
  }

  /** Sends what the user has entered. */
  protected abstract send(data: KavelDriveLoginRegisterVO): Promise<Answer>;

  /** The drive has accepted it, and the form is closed. */
  protected abstract succeed(answer: Answer, data: KavelDriveLoginRegisterVO): void | Promise<void>;

  protected propsOf(type: string): AccountFormProps {
    const onClose: AccountFormProps['onClose'] = (submitted, data, form) => {
      if (submitted) void this.submit(data, form);
      else this.applyCancel();
    };
    return { type, data: this.data, onClose };
  }

  /** One task runs at a time. What the drive refuses stands in the form, which stays open. */
  async submit(data: KavelDriveLoginRegisterVO, form: AccountForm | null = null): Promise<void> {
    const { manager } = this;
    if (manager.isWorkingHard) {
      console.warn(this.name, T.taskUnfinished);
      return;
    }
    manager.isWorkingHard = true;
    let answer: Answer;
    try {
      answer = await this.send(data);
    } catch (fault) {
      data.errors = [fault as FaultVO];
      return;
    } finally {
      manager.isWorkingHard = false;
    }
    form?.forceClose();
    await this.succeed(answer, data);
  }
}
