// This library must be loaded before anything is drawn.
import 'react-native-gesture-handler';
