/*
 * Serves the form of a request for an expert's opinion, and a page that lists the query values it
 * was given. Showing and saving the form both start by resolving the access in the address to a
 * conversation. The page's script talks to the surrounding page through posted messages and sends
 * the fields back to its own address, where they are stored on the request for the next showing.
 */
import { randomUUID } from 'node:crypto';

import { type Answer, readFields, Refusal, type RegionRequest, type Reply } from '../answers/types';
import { documentIdOf, FORM_FIELDS, FORM_PAGE, formAccessesOf, TOOL_PAGE } from '../messagerie/sollicitations';
import { escape, page, toScript } from './html';
import { pageAnswer } from './links';

/**
 * An access that can't be read and a conversation without a request get the same refusal. The
 * state is looked up at each call, so a form opened before the request became "Cloturee" can no
 * longer be saved afterwards.
 */
function readAccess(request: RegionRequest) {
  const { conversation, mode } = formAccessesOf(request).read(request.parameters.acces) ?? {};
  if (!conversation?.sollicitation) throw new Refusal(403, 'Ce lien ne donne pas accès à ce formulaire.');
  const { sollicitation } = conversation;
  return { conversation, sollicitation, isReadOnly: mode === 'R' || sollicitation.etat === 'Cloturee' };
}

/** The form stays hidden until the page around it has answered its first event. */
const SCRIPT = `const form = document.querySelector('form'), problem = document.querySelector('[role=alert]');
const tell = (EventName) => parent.postMessage(JSON.stringify({ EventName, ...fiche }), '*');
async function save() {
  const body = new URLSearchParams(new FormData(form));
  const answer = await fetch(location.href, { method: 'POST', body }).catch(() => null);
  problem.hidden = Boolean(answer?.ok);
  if (!answer?.ok) return;
  if ((await answer.text()) === 'created') tell('OnFicheCreated');
  tell('OnFicheSaved');
}
addEventListener('message', ({ source, data }) => {
  const { UniqueId, CommandName } = source === parent && typeof data === 'string' ? JSON.parse(data) : {};
  if (UniqueId !== fiche.UniqueId) return;
  if (CommandName === 'Initialize') { form.hidden = false; tell('OnFicheDisplayed'); }
  if (CommandName === 'Save') save();
  if (CommandName === 'Valider') for (const field of form.elements) field.readOnly = true;
});
tell('OnFicheLoaded');`;

function showForm(request: RegionRequest): Reply {
  const { conversation, sollicitation, isReadOnly } = readAccess(request);
  // The script ignores commands that carry another UniqueId. As it is new at each showing, the
  // surrounding page has to take it from the events it receives.
  const fiche = { UniqueId: randomUUID(), DocumentId: documentIdOf(conversation), FicheId: sollicitation.idFormulaire };
  // HTML drops a line break that directly follows the opening textarea tag, so the one before the
  // value doesn't become part of the answer.
  const fields = Object.entries(FORM_FIELDS).map(
    ([name, label]) => `<label for="${name}">${label}</label>
<textarea id="${name}" name="${name}" rows="4" style="width: 100%; box-sizing: border-box; font: inherit"${isReadOnly ? ' readonly' : ''}>
${escape(sollicitation.reponses?.[name] ?? '')}</textarea>`,
  );
  return page({
    title: 'Demande d’avis',
    // This page may be framed, because the app shows it in a page of its own.
    headers: { 'Content-Security-Policy': "object-src 'none'" },
    body: `<p>Patient : ${escape(conversation.patient?.libelle ?? 'aucun')}${isReadOnly ? ' (lecture seule)' : ''}</p>
<p role="alert" hidden>Le formulaire n’a pas pu être enregistré. Veuillez réessayer.</p><form hidden>${fields.join('')}</form>`,
    script: `const fiche = ${toScript(fiche)};\n${SCRIPT}`,
  });
}

function saveForm(request: RegionRequest): Reply {
  const { sollicitation, isReadOnly } = readAccess(request);
  // The readonly attribute only binds the browser's fields; a POST can still arrive, so the check
  // is repeated here.
  if (isReadOnly) throw new Refusal(403, 'Ce formulaire est en lecture seule.');
  const given = readFields(request);
  // Has to be read before the answers are replaced. The first save answers "created", and the
  // script then reports OnFicheCreated before OnFicheSaved; later saves report only the second.
  const isFirst = !sollicitation.reponses;
  // Only the names in FORM_FIELDS are kept. The whole set is replaced, so a field missing from the
  // request becomes an empty text, even if it had an answer before.
  sollicitation.reponses = Object.fromEntries(
    Object.keys(FORM_FIELDS).map((name) => [name, String(given[name] ?? '')]),
  );
  return { body: isFirst ? 'created' : 'saved' };
}

function showTool({ query }: RegionRequest): Reply {
  // Names and values both come from the address, so both are escaped.
  const values = [...query].map(([name, value]) => `<li>${escape(name)} : ${escape(value)}</li>`);
  return page({ title: 'Outil de l’expert', body: `<p>Valeurs reçues :</p><ul>${values.join('')}</ul>` });
}

export const expertisePages: Answer[] = [
  pageAnswer(undefined, 'GET', FORM_PAGE, showForm),
  pageAnswer(undefined, 'POST', FORM_PAGE, saveForm),
  pageAnswer(undefined, 'GET', TOOL_PAGE, showTool),
];
