/** A photo that needs no network. */
export const PHOTO = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"><path fill="#A2D7FD" d="M0 0h600v400H0z"/><circle cx="470" cy="100" r="50" fill="#FABF28"/><path fill="#339137" d="M0 400l190-210 120 130 90-90 200 170z"/></svg>',
)}`;
