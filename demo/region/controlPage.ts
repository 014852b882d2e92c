import type { Envoi } from './outbox';
import { escape } from './pages/html';
import type { Region } from './region';
import type { Professionnel } from './seed/people';
import { EDITIONS } from './seed/seed';

const STYLE = `
  body { font: 16px/1.5 system-ui, sans-serif; max-width: 60rem; margin: 2rem auto; padding: 0 1rem; color: #223 }
  h2 { margin: 2rem 0 .5rem; font-size: 1.15rem } table { border-collapse: collapse; width: 100% }
  th, td { text-align: left; vertical-align: top; padding: .4rem .8rem .4rem 0; border-bottom: 1px solid #dde }
  code { font-size: 1.05em; font-weight: 600 } label { display: inline-block; margin: .3rem .8rem .3rem 0 }
  input, select, button { font: inherit; min-height: 40px; padding: .3rem .6rem; border: 1px solid #99a;
  border-radius: .4rem; background: #fff } button { cursor: pointer } small { color: #667 }`;

const TYPES = ['message', 'visio', 'dossier', 'agenda', 'hospitalization', 'tache'];
const IDENTIFIERS = ['idConversation', 'patientId', 'eventId', 'hospitalizationId', 'patientStepAlertId'];

const options = (pairs: (readonly [value: string, label: string])[]) =>
  pairs.map(([value, label]) => `<option value="${escape(value)}">${escape(label)}</option>`).join('');

const textInput = (name: string, label: string) => `<label>${escape(label)} <input name="${name}"></label>`;

function sentRow({ date, moyen, login, adresse, objet, texte, lien }: Envoi): string {
  const text = [objet && `<b>${escape(objet)}</b><br>`, escape(texte), lien && `<br><code>${escape(lien)}</code>`];
  const time = new Date(date).toLocaleTimeString('fr-FR');
  return `<tr><td>${time}<td>${moyen}<td>${escape(login)}<br><small>${escape(adresse)}</small><td>${text.filter(Boolean).join('')}`;
}

function sent({ outbox }: Region): string {
  if (outbox.envois.length === 0) return '<p>Rien pour le moment : les codes et les messages apparaîtront ici.</p>';
  const rows = outbox.envois.slice(0, 30).map(sentRow);
  return `<table><tr><th>Heure<th>Moyen<th>Destinataire<th>Texte${rows.join('')}</table>`;
}

function notification({ state, people }: Region): string {
  const paired = [...state.devices.values()].flatMap(({ idTechPs, model }) => {
    const person = people.get(idTechPs);
    return person ? [[idTechPs, `${person.libelle} (${person.edition}, ${model})`] as const] : [];
  });
  if (paired.length === 0) return '<p>Aucun téléphone connecté. Rechargez la page après une connexion.</p>';
  return `<form method="post" action="/notifications">
<label>À <select name="idTechPs">${options(paired)}</select></label>
<label>Type <select name="type">${options(TYPES.map((type) => [type, type]))}</select></label>
${textInput('title', 'Titre')}${textInput('body', 'Texte')}
${IDENTIFIERS.map((name) => textInput(name, name)).join('')}
${textInput('typeConversation', 'typeConversation')}${textInput('sourceConversation', 'sourceConversation')}
<button>Envoyer la notification</button></form>`;
}

function accountRow({ state }: Region, person: Professionnel): string {
  const { idTechPs, login, libelle, profession, particularite = '' } = person;
  const connection = state.connections.get(idTechPs);
  const last = connection
    ? `<br><small>Connecté à ${new Date(connection.date).toLocaleTimeString('fr-FR')}</small>`
    : '';
  const password = state.passwords.get(idTechPs) ?? '-';
  return `<tr><td><code>${escape(login)}</code><td>${escape(password)}<td>${escape(libelle)}<br><small>${escape(profession)}</small>${last}<td>${escape(particularite)}`;
}

function accounts(region: Region): string {
  return EDITIONS.map((edition) => {
    const known = region.people.all.filter((person) => person.edition === edition && person.particularite);
    const rows = known.map((person) => accountRow(region, person));
    return `<h2>Comptes ${edition}</h2><table><tr><th>Identifiant<th>Mot de passe<th>Qui<th>Particularité${rows.join('')}</table>`;
  }).join('');
}

const alertForm = `<form method="post" action="/alerte">
<label>Édition <select name="edition">${options(EDITIONS.map((edition) => [edition, edition]))}</select></label>
${textInput('titre', 'Titre')}${textInput('texte', 'Texte')}<button>Afficher à la connexion</button>
<small>Sans titre, l’alerte est retirée.</small></form>`;

/** For testers: what the region sent, and who lives in it. */
export function controlPage(region: Region): string {
  return `<!doctype html><html lang="fr"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Région de démonstration</title><style>${STYLE}</style><h1>Région de démonstration</h1>
<h2>Codes, e-mails, SMS et notifications</h2><section id="envois">${sent(region)}</section>
<h2>Envoyer une notification</h2>${notification(region)}
<h2>Alerte générale</h2>${alertForm}
${accounts(region)}
<script>new EventSource('/changements').onmessage = async () => {
  const page = new DOMParser().parseFromString(await (await fetch('/')).text(), 'text/html');
  document.getElementById('envois').replaceWith(page.getElementById('envois'));
}</script></html>`;
}
