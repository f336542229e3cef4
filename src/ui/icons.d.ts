import 'react-native-svg';

// The icon package ships its sources, which give the drawing a class name; its browser version takes it.
declare module 'react-native-svg' {
  interface SvgProps {
    className?: string;
  }
}
