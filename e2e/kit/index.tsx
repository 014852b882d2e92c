import { registerApp } from '../../app/platform/registration';
import { Kit } from './Kit';

registerApp('Kit', Kit);
