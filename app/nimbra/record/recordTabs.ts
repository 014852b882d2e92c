import type { ComponentType } from 'react';

import {
  getFilActuLabel,
  getFormLabel,
  isDiscussionsPatientNimbra,
  isHospitalizationsPatientNimbra,
  isPatientAlerts,
  isPatientCalendar,
  isPatientDocuments,
  isPatientForms,
  isPatientNews,
} from '@/core/config/featureSwitchboard';
import type { GlyphName } from '@/ui/icons/Glyph';
import { DocumentsComponent } from '../documents/DocumentsComponent';
import { HospitalizationsComponent } from '../hospitalizations/HospitalizationsComponent';
import { NewsComponent } from '../news/NewsComponent';
import { QuestionnairesComponent } from '../forms/QuestionnairesComponent';
import { AgendaScreenComponent } from '../agenda/AgendaScreenComponent';
import type { PatientState } from '../patient/patientSlice';
import { AlertComponent } from '../tasks/AlertComponent';
import { isTaskOpen } from '../tasks/taskStatus.rules';
import type { Rights } from '../user/rights';
import { PatientWorkListsPane } from '../workLists/WorkLists';
import { DiscussionsComponent } from './DiscussionsComponent';
import { InformationsPane } from './InformationsPane';

// The record imports the panes of the features; no feature imports anything of this folder.

export interface RecordTab {
  name: string;
  icon: GlyphName;
  /**
   * The tab's content. It gets no properties: it finds its patient with `useOpenPatient` and
   * loads with `usePatientLoad`.
   */
  Pane: ComponentType;
  /** Whether the edition has this tab. Its content is then mounted with the record. */
  isOn: boolean;
  isAllowed?: (can: Rights) => boolean;
  count?: (patient: PatientState) => number;
}

export const getRecordTabs = (): RecordTab[] => [
  { name: 'Informations', icon: 'user', Pane: InformationsPane, isOn: true },
  { name: 'Discussions', icon: 'comments', Pane: DiscussionsComponent, isOn: isDiscussionsPatientNimbra() },
  {
    name: getFilActuLabel(),
    icon: 'newspaper',
    Pane: NewsComponent,
    isOn: isPatientNews(),
    isAllowed: (can) => can.file('CanSeePatientActu'),
  },
  {
    name: 'Documents',
    icon: 'folder-open',
    Pane: DocumentsComponent,
    isOn: isPatientDocuments(),
    isAllowed: (can) => can.file('CanSeePatientDocument'),
    count: ({ patientDocuments }) => patientDocuments.length,
  },
  {
    name: `${getFormLabel()}s`,
    icon: 'wpforms',
    Pane: QuestionnairesComponent,
    isOn: isPatientForms(),
    isAllowed: (can) => can.seeForms,
    count: ({ patientForms }) => patientForms.length,
  },
  {
    name: 'Listes de travail',
    icon: 'list-alt',
    Pane: PatientWorkListsPane,
    isOn: true,
    isAllowed: (can) => can.user('CanAccessWorkList'),
  },
  {
    name: 'Tâches',
    icon: 'bell',
    Pane: AlertComponent,
    isOn: isPatientAlerts(),
    isAllowed: (can) => can.file('CanSeePatientTask'),
    count: ({ patientAlerts }) => patientAlerts.filter(isTaskOpen).length,
  },
  {
    name: 'Agenda',
    icon: 'calendar',
    Pane: AgendaScreenComponent,
    isOn: isPatientCalendar(),
    isAllowed: (can) => can.file('CanAccessPatientsEvenements'),
  },
  {
    name: 'Hospitalisations',
    icon: 'h-square',
    Pane: HospitalizationsComponent,
    isOn: isHospitalizationsPatientNimbra(),
    isAllowed: (can) => can.file('CanSeePatientHospitalization'),
  },
];
