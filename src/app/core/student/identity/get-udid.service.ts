import { inject, Injectable } from '@angular/core';
import { IdentityClient } from '@app/platform/identity/identity-client';
import type { CamelIds, SnakeIds } from '@wire/identity';
import { local } from '../../base/storage/text-store';

export interface IdentityBlock extends SnakeIds {
  /** "true" when the student signed in with a password. */
  isPassword: string | null;
}

/** Who is signed in, on which phone. Read for every request, since a sign-in may happen in between. */
@Injectable({ providedIn: 'root' })
export class GetUDIDService {
  private readonly identity = inject(IdentityClient);

  getUuids(): IdentityBlock {
    const cognitoUuid = local.get('cognito_uuid');
    return {
      email: local.get('displayUid'),
      student_uuid: local.get('student_uuid'),
      device_uuid: local.get('mobileID'),
      cognito_uuid: cognitoUuid?.trim() ? cognitoUuid : (this.identity.federatedUserId() ?? cognitoUuid),
      isPassword: local.get('isPassowrdLogin'),
    };
  }

  snakeIds(): SnakeIds {
    const { student_uuid, email, device_uuid, cognito_uuid } = this.getUuids();
    return { student_uuid, email, device_uuid, cognito_uuid };
  }

  camelIds(): CamelIds {
    const { student_uuid, email, device_uuid, cognito_uuid } = this.getUuids();
    return { studentUuid: student_uuid, email, deviceUuid: device_uuid, cognitoUuid: cognito_uuid };
  }
}
