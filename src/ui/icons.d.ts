import 'react-native-svg';

// The icon package ships its source files, which pass a class name to the SVG; only the browser version has that
// property.
declare module 'react-native-svg' {
  interface SvgProps {
    className?: string;
  }
}
