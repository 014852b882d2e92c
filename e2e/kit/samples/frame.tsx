import { useState } from 'react';
import { View } from 'react-native';

import { BlockScreenWithLoaderComponent } from '@/ui/frame/BlockScreenWithLoaderComponent';
import { DefaultAlert } from '@/ui/frame/DefaultAlert';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { HeaderConnection } from '@/ui/header/HeaderConnection';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

function Loader() {
  const [isLoading, setIsLoading] = useState(false);
  const load = () => {
    setIsLoading(true);
    setTimeout(() => setIsLoading(false), 2000);
  };
  return (
    <View style={{ height: 100 }}>
      <Trigger label="Travailler deux secondes" onPress={load} />
      <BlockScreenWithLoaderComponent isLoading={isLoading} />
    </View>
  );
}

function Alerts() {
  const [isAsked, setIsAsked] = useState(false);
  return (
    <>
      <Trigger label="Quitter la conversation" onPress={() => setIsAsked(true)} />
      {isAsked && (
        <DefaultAlert
          titre="Voulez-vous vraiment vous retirer de cette conversation ?"
          message="Vous ne recevrez plus ses messages."
          onClickYes={() => setIsAsked(false)}
          onClickNo={() => setIsAsked(false)}
          onDismiss={() => setIsAsked(false)}
        />
      )}
    </>
  );
}

const Strip = () => <HeaderConnection isConnected={false} />;

export const FRAME: Samples = {
  title: 'Cadre des écrans',
  items: {
    BlockScreenWithLoaderComponent: Loader,
    DefaultAlert: Alerts,
    HeaderConnection: Strip,
    OfflineComponent,
  },
};
