export { CodeScanner } from './CodeScanner';
