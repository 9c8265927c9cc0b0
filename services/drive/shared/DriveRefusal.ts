import { HTTPException } from 'hono/http-exception';

/** A refusal with the drive's own code beside that of the protocol. */
export class DriveRefusal extends HTTPException {
  constructor(
    status: 400 | 403 | 404 | 409,
    message: string,
    readonly code = 0,
  ) {
    super(status, { message });
  }

  static conflict(): DriveRefusal {
    return new DriveRefusal(409, 'Element zmieniono na innym urządzeniu', 3601);
  }
}
