// A step that fails ends its journey much sooner: this only has to outlast a slow machine.
jest.setTimeout(300000);
