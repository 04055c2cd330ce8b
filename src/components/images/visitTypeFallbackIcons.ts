/** For a visit type that brings no picture of its own: a clipboard, white on the type's colour. */
export const VISIT_TYPE_HOMEPAGE_FALLBACK_ICON = `<svg width="36" height="36" viewBox="0 0 36 36" fill="none" xmlns="http://www.w3.org/2000/svg">
<mask id="visit" mask-type="alpha" maskUnits="userSpaceOnUse" x="0" y="0" width="36" height="36"><path d="M0 0h36v36H0z" fill="#FFFFFF"/></mask>
<g mask="url(#visit)">
<path fill="#FFFFFF" fill-rule="evenodd" d="M13 4.5A1.5 1.5 0 0 1 14.5 3h7A1.5 1.5 0 0 1 23 4.5V5h3a3 3 0 0 1 3 3v22a3 3 0 0 1-3 3H10a3 3 0 0 1-3-3V8a3 3 0 0 1 3-3h3zM10 8v22h16V8h-3v.5a1.5 1.5 0 0 1-1.5 1.5h-7A1.5 1.5 0 0 1 13 8.5V8z"/>
<path fill="#FFFFFF" d="M16.7 24.8l-4.2-4.2 2-2 2.2 2.2 5-5 2 2z"/>
</g></svg>`;

/** The same as a small icon, for lists, tags and pickers. */
export const VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON = `<svg width="28" height="28" viewBox="0 0 28 28" fill="none" xmlns="http://www.w3.org/2000/svg">
<defs><clipPath id="square"><path d="M0 0h28v28H0z"/></clipPath></defs>
<g clip-path="url(#square)">
<path fill="#C8102E" d="M10 3.5A1.5 1.5 0 0 1 11.5 2h5A1.5 1.5 0 0 1 18 3.5V4h2.5A2.5 2.5 0 0 1 23 6.5v17a2.5 2.5 0 0 1-2.5 2.5h-13A2.5 2.5 0 0 1 5 23.5v-17A2.5 2.5 0 0 1 7.5 4H10z"/>
<path fill="#FFFFFF" d="M10.5 6h7v1.5h-7zM12.8 19.5l-3.6-3.6 1.6-1.6 2 2 4.5-4.5 1.6 1.6z"/>
</g></svg>`;
