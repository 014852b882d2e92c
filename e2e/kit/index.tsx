/*
 * Registers `Kit` as an app as soon as this entry is loaded.
 */
import { registerApp } from '@/platform/registration';
import { Kit } from './Kit';

registerApp('Kit', Kit);
