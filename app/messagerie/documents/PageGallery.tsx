import { useRef, useState } from 'react';
import { Image, type ImageSize, StyleSheet, Text, View } from 'react-native';
import { fitContainer, Gallery, type GalleryRefType, useImageResolution } from 'react-native-zoom-toolkit';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

const A4 = 210 / 297;
/** The greatest zoom, for two fingers and for a double tap. */
const MAX_SCALE = 3;

/** Shows one page at a time. A swipe or an arrow turns the page, two fingers or a double tap zoom. */
export function PageGallery({ pages }: { pages: (string | null)[] }) {
  const gallery = useRef<GalleryRefType>(null);
  const [index, setIndex] = useState(0);
  const [room, setRoom] = useState<ImageSize>();
  const turn = (step: number) => gallery.current?.setIndex(index + step);

  return (
    <View style={styles.screen}>
      <View style={styles.pages} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
        {room && (
          <Gallery
            ref={gallery}
            data={pages}
            windowSize={3}
            maxScale={MAX_SCALE}
            tapOnEdgeToItem={false}
            onIndexChange={setIndex}
            renderItem={(uri, position) =>
              uri === null ? (
                <MissingPage room={room} number={position + 1} />
              ) : (
                <Page uri={uri} room={room} number={position + 1} />
              )
            }
          />
        )}
      </View>
      {pages.length > 1 && (
        <View style={styles.bar}>
          <Arrow label="Page précédente" name="chevron-left" disabled={index === 0} onPress={() => turn(-1)} />
          <Text accessibilityLiveRegion="polite" style={styles.count}>{`Page ${index + 1} sur ${pages.length}`}</Text>
          <Arrow
            label="Page suivante"
            name="chevron-right"
            disabled={index === pages.length - 1}
            onPress={() => turn(1)}
          />
        </View>
      )}
    </View>
  );
}

interface PageProps {
  room: ImageSize;
  number: number;
}

function Page({ uri, room, number }: PageProps & { uri: string }) {
  const { resolution } = useImageResolution({ uri });
  const [isDamaged, setIsDamaged] = useState(false);
  if (isDamaged) return <MissingPage room={room} number={number} />;
  const size = fitContainer(resolution ? resolution.width / resolution.height : A4, room);
  return (
    <Image
      source={{ uri }}
      accessibilityLabel={`Page ${number}`}
      resizeMethod="scale"
      onError={() => setIsDamaged(true)}
      style={size}
    />
  );
}

function MissingPage({ room, number }: PageProps) {
  return (
    <View style={[styles.missing, fitContainer(A4, room)]}>
      <Text style={styles.count}>{`La page ${number} ne peut pas être affichée.`}</Text>
    </View>
  );
}

interface ArrowProps {
  label: string;
  name: 'chevron-left' | 'chevron-right';
  disabled: boolean;
  onPress: () => void;
}

function Arrow({ name, ...props }: ArrowProps) {
  return (
    <Touchable {...props} style={styles.arrow}>
      <Glyph name={name} size={20} color={props.disabled ? '#555' : WHITE} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: BLACK },
  pages: { ...fill, overflow: 'hidden' },
  missing: { ...middle, padding: 20 },
  bar: { ...row, ...middle, gap: 16 },
  count: { fontSize: 16, color: WHITE },
  arrow: { ...middle, width: 64, height: TOUCH_SIZE },
});
