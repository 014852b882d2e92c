import { useState } from 'react';

import { Caption, Notice } from '../blocks/formParts';
import type { IdentityForm } from '../blocks/identityForm.rules';
import { TraitFields } from '../blocks/TraitFields';

const LOCKED =
  "Une pièce d'identité a été vérifiée pour ce patient/usager, la modification des traits stricts est possible sans annuler la vérification de la pièce d'itentité. Ces deux actions sont soumises à droits.";

/** Edits the identity of an existing patient. A verified one is locked again each time the block is shown. */
export function ModifyInformationsComponent({ form, unknownCommune }: { form: IdentityForm; unknownCommune: string }) {
  const [isLocked, setIsLocked] = useState(Boolean(form.identity.IsIDCardValidated));
  return (
    <>
      {isLocked && <Notice text={LOCKED} />}
      <TraitFields
        form={{ ...form, isLocked }}
        onUnlock={() => setIsLocked(false)}
        communeNotice={unknownCommune ? <Caption text={`Ville actuelle : ${unknownCommune}`} valid={false} /> : null}
      />
    </>
  );
}
