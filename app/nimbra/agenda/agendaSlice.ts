import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';
import type { EventPatientEntry } from './agenda.types';

export interface AgendaState {
  /** The patient of an event who is being edited; an empty list when there is none. */
  patientInEvent: EventPatientEntry | [];
  /** The day chosen in the calendar ("YYYY-MM-DD"), or a date with a time. */
  agendaSelectedDay: string;
}

const initialState: AgendaState = { patientInEvent: [], agendaSelectedDay: new Date().toISOString() };

const set = setterOf<AgendaState>();

export const agendaSlice = createSlice({
  name: 'agendaSlice',
  initialState,
  reducers: { setPatientInEvent: set('patientInEvent'), setAgendaSelectedDay: set('agendaSelectedDay') },
});

export const { setPatientInEvent, setAgendaSelectedDay } = agendaSlice.actions;
