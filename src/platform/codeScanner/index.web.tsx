import { prepareZXingModule } from 'barcode-detector';
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

// By itself the package fetches its reader from somebody else's server.
prepareZXingModule({ overrides: { locateFile: () => reader } });

export { CodeScanner } from './CodeScanner';
