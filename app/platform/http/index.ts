import axios from 'axios';

import type { CreateHttp, RoadTo } from './types';

export const createHttp: CreateHttp = (defaults) => axios.create(defaults);

export const roadTo: RoadTo = (address) => address;
