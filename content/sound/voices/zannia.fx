# Zannia: broad and warm.

throat zannia size=0.96 pitch=196>220@0.3>247@0.7>208@1 speed=0.95 rough=0.2

effect zannia-ready kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   zannia text=ba-mona

effect zannia-goes kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   zannia text=mo-ya

effect zannia-agrees kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   zannia text=hom-na

effect zannia-nods kind=voice loudness=-23 takes=3 vary=0.6 room=6 seconds=0.3
  say   zannia text=mm-a

effect zannia-hears kind=voice loudness=-23 takes=3 vary=0.6 room=6 seconds=0.3
  say   zannia text=yo

effect zannia-casts kind=battle loudness=-22 takes=3 vary=0.6 room=6 seconds=0.3
  say   zannia text=ho-baa pitch=196>294@0.6>262@1

effect zannia-hurt kind=battle loudness=-28 takes=3 vary=0.8 room=6 seconds=0.3
  say   zannia text=oy speed=1.3

effect zannia-falls kind=alarm loudness=-22.5 takes=2 vary=0.6 room=6 seconds=0.3
  say   zannia text=onau pitch=233>247@0.2>110@1 speed=0.7
  noise volume=0>0.7@0.05>0@0.8 band=4200>1800@0.7 sharp=1.2 at=0.45 gain=-10 # her fire goes out
