/** An analog face that draws itself anew on every animation frame. */
export const benchPlugin = `
export default { apiVersion: 1, animation: { id: 'bench-clock', defaultParams: { timeZone: 'UTC' }, mount(root) {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  root.append(canvas);
  let frame = 0;
  const hand = (turn, length, width, colour) => {
    context.save();
    context.rotate(turn * 2 * Math.PI);
    context.lineWidth = width;
    context.strokeStyle = colour;
    context.beginPath();
    context.moveTo(0, length / 6);
    context.lineTo(0, -length);
    context.stroke();
    context.restore();
  };
  const draw = () => {
    const radius = canvas.width / 2;
    const seconds = (Date.now() / 1000) % 43200;
    context.setTransform(1, 0, 0, 1, radius, radius);
    context.fillStyle = '#f4efe4';
    context.beginPath();
    context.arc(0, 0, radius, 0, 2 * Math.PI);
    context.fill();
    for (let mark = 0; mark < 60; mark++) {
      context.save();
      context.rotate((mark / 60) * 2 * Math.PI);
      context.fillStyle = '#26221c';
      context.fillRect(-1, -radius * 0.95, 2, mark % 5 ? 6 : 14);
      context.restore();
    }
    hand(seconds / 43200, radius * 0.5, 8, '#26221c');
    hand(seconds / 3600, radius * 0.75, 5, '#26221c');
    hand(seconds / 60, radius * 0.85, 2, '#c8452d');
    frame = requestAnimationFrame(draw);
  };
  const resize = (width, height) => { canvas.width = canvas.height = Math.min(width, height); };
  resize(root.clientWidth, root.clientHeight);
  draw();
  return { resize, dispose() { cancelAnimationFrame(frame); canvas.remove(); } };
} } };`;
