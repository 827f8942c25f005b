// The build puts this module in front of every script that runs in a frame with foreign code. A content policy does not
// reach peer connections: a frame without any network could still send packets through them. And foreign code can write
// any script that the page's policy admits into a frame of its own, so one unsealed host script would open them all.
for (const name of ['RTCPeerConnection', 'webkitRTCPeerConnection']) {
  if (!Reflect.deleteProperty(globalThis, name)) throw new Error(`${name} cannot be taken away`);
}
