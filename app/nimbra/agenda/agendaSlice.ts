import { createSlice } from '@reduxjs/toolkit';

import { setterOf } from '@/core/store/setters';
import type { EventPatientEntry } from './agenda.types';

export interface AgendaState {
  /** The patient entry being edited; the empty list stands for none. */
  patientInEvent: EventPatientEntry | [];
  /** A date-time, or the day chosen in the calendar ("YYYY-MM-DD"). */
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
