/** Apart from the camera itself, so that the start can ask without loading it. */
export const cameraState = { isOpen: false };
