# Melaena: low and even, with the hum of her bell.

throat melaena size=0.93 pitch=196>208@0.4>196@1 speed=0.86 rough=0.03

effect melaena-ready kind=voice loudness=-23 takes=2 vary=0.4 room=14 seconds=0.6
  say   melaena text=lom-nei
  ring  pitch=784 partials=1,1.19,2,2.67 ring=0.6 fall=0.6 at=0.1 gain=-21

effect melaena-goes kind=voice loudness=-23 takes=2 vary=0.4 room=14 seconds=0.6
  say   melaena text=nu-loma pitch=196>220@0.5>208@1
  ring  pitch=880 partials=1,1.19,2,2.67 ring=0.6 fall=0.6 at=0.1 gain=-21

effect melaena-agrees kind=voice loudness=-23 takes=2 vary=0.4 room=14 seconds=0.6
  say   melaena text=yom-lan pitch=208>196@0.4>233@1
  ring  pitch=988 partials=1,1.19,2,2.67 ring=0.6 fall=0.6 at=0.1 gain=-21

effect melaena-nods kind=voice loudness=-23 takes=3 vary=0.4 room=8 seconds=0.3
  say   melaena text=mm

effect melaena-hears kind=voice loudness=-23 takes=3 vary=0.4 room=8 seconds=0.3
  say   melaena text=lo

effect melaena-casts kind=battle loudness=-23 takes=3 vary=0.4 room=20 seconds=0.8
  say   melaena text=dolo-monn pitch=196>247@0.4>294@1
  ring  pitch=587 partials=1,1.19,1.5,2,2.67,3 ring=0.9 fall=0.75 at=0.3 gain=-12             # her small bell

effect melaena-hurt kind=battle loudness=-28 takes=3 vary=0.8 room=8 seconds=0.3
  say   melaena text=nah speed=1.6

effect melaena-falls kind=alarm loudness=-22.5 takes=2 vary=0.4 room=20 seconds=0.9
  say   melaena text=noloum pitch=233>220@0.2>110@1 speed=0.9 gain=16
  ring  pitch=494 partials=1,1.19,1.5,2.1,2.7 ring=1 fall=0.75 at=0.62 gain=-13               # her bell rings after she has fallen
