// A failing step ends its journey much sooner: this limit is only for slow machines.
jest.setTimeout(300000);
