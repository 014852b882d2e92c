import { disconnectUser } from '@/auth/connection/disconnectUser';
import { files } from '@/platform/files';
import { settle, startConnected } from '@/testing/startStore';
import { connectAreas } from './connectAreas';

test("a logout removes the copies of patients' documents", async () => {
  connectAreas();
  jest.spyOn(files, 'removeCopies').mockResolvedValue();
  void startConnected().dispatch(disconnectUser());
  await settle(3000);
  expect(files.removeCopies).toHaveBeenCalled();
});
