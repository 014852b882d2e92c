// The phone's gesture handling must exist before anything is drawn.
import 'react-native-gesture-handler';
