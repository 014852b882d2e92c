import dayjs from 'dayjs';

import { type Id, isSameId } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';
import { isValidIns } from './ins.rules';
import type { Workflow, WorkflowDocument } from './workflow.types';

/** The accounts in whose name the user may write. */
type Delegants = readonly { idTechPs: Id; emailMSS?: string | null }[];

type Rule = (workflow: Workflow, delegants: Delegants) => boolean;

/** Whether the server can store this date. */
export const isStorableDate = (date: string | undefined): boolean =>
  dayjs(date).isAfter('1900-01-01') && dayjs(date).isBefore('2900-01-01');

const areUploaded = (documents: WorkflowDocument[] = []) => documents.every(({ id }) => Boolean(id));

const areFiled = (documents: WorkflowDocument[] = []) =>
  areUploaded(documents) &&
  documents.every(({ status, date, type }) => status === 'fulfilled' && isStorableDate(date) && Boolean(type));

const hasMssAuteur: Rule = ({ auteur }, delegants) =>
  delegants.some(({ idTechPs, emailMSS }) => isSameId(idTechPs, auteur) && Boolean(emailMSS));

const hasDestinataire = ({ destinataires }: Workflow) => Boolean(destinataires?.length);
const hasContent = ({ message, documents }: Workflow) => Boolean(message || documents?.length);
const isMessage = (workflow: Workflow) => hasContent(workflow) && areUploaded(workflow.documents);

/** Whether the request is written in the expert's own tool, which asks for the details itself. */
const hasTool = ({ expert }: Workflow) => Boolean(expert?.preferenceSollicitation.urlOutil);

function isRequest(workflow: Workflow): boolean {
  const { expert, patient, etape } = workflow;
  if (!expert || (expert.preferenceSollicitation.centragePatient && !patient)) return false;
  return etape !== 'write' || hasContent(workflow);
}

function isBillable({ expert, facturation }: Workflow): boolean {
  const { nir, numeroDemandeurRequis } = expert?.preferenceSollicitation.preferencesFacturationExpert ?? {};
  if (nir === 'Obligatoires' && !isValidIns(facturation?.ins)) return false;
  return !numeroDemandeurRequis || Boolean(facturation?.numeroRequerant?.trim());
}

const rule = (validate: Rule) => ({ validate });

const byType: Record<WorkflowType, { validate: Rule }> = {
  'create-conversation': rule(
    (workflow) => Boolean(workflow.objet) && hasDestinataire(workflow) && isMessage(workflow),
  ),
  'create-courrier-ps': rule((workflow) => {
    const { documents, patient, share } = workflow;
    const goesSomewhere = hasDestinataire(workflow) || Boolean(share?.toPsSoftware);
    return Boolean(documents?.length && patient) && goesSomewhere && areFiled(documents);
  }),
  'create-mss': rule(
    (workflow, delegants) =>
      hasDestinataire(workflow) && hasMssAuteur(workflow, delegants) && areUploaded(workflow.documents),
  ),
  'create-mss-patient': rule(
    ({ ins, objet, message, documents }) => isValidIns(ins) && Boolean(objet && message) && areUploaded(documents),
  ),
  'create-demande-appui': rule((workflow) => hasTool(workflow) || isRequest(workflow)),
  'create-teleexpertise': rule((workflow) => hasTool(workflow) || (isRequest(workflow) && isBillable(workflow))),
  'edit-conversation': rule(isMessage),
  'edit-demande-appui': rule(isMessage),
  'edit-teleexpertise': rule(isMessage),
};

/** The checks of each type of message, and of some of its parts. `validate` gives true when it may be sent. */
export const validators = {
  ...byType,
  documents: { validate: areUploaded },
  documentsCourrier: { validate: areFiled },
  mss: rule(hasMssAuteur),
  ins: { validate: isValidIns },
};

export const getValidator = <Name extends keyof typeof validators>(name: Name) => validators[name];
