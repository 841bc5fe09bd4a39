/** Adds rules to the styles of the page. The result takes them away again. */
export function addPageStyles(css: string): () => void {
  const style = document.createElement('style');
  style.textContent = css;
  document.head.append(style);
  return () => style.remove();
}
