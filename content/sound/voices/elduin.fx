# Elduin: a light voice that goes up at the end, as if asking for permission.

throat elduin size=0.97 pitch=170>196@0.3>182@0.6>220@1 speed=1.12 rough=0.04

effect elduin-ready kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   elduin text=mi-lorei

effect elduin-goes kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   elduin text=wi-loma

effect elduin-agrees kind=voice loudness=-23 takes=2 vary=0.6 room=6 seconds=0.3
  say   elduin text=sule-yei

effect elduin-nods kind=voice loudness=-23 takes=3 vary=0.6 room=6 seconds=0.3
  say   elduin text=mm-i

effect elduin-hears kind=voice loudness=-23 takes=3 vary=0.6 room=6 seconds=0.3
  say   elduin text=le

# Elduin apologises.
effect elduin-casts kind=battle loudness=-23 takes=3 vary=0.6 room=6 seconds=0.3
  say   elduin text=o-misolei pitch=247>185@0.35>196@0.6>233@1

effect elduin-pardons kind=battle loudness=-26 takes=3 vary=0.8 room=6 seconds=0.3
  noise volume=0>0.8@0.05>0@0.14 band=900>2600@0.1 sharp=1.6 gain=-9          # he moves aside
  say   elduin text=olei speed=1.4 pitch=220>262@1 at=0.08

effect elduin-hurt kind=battle loudness=-28 takes=3 vary=0.8 room=6 seconds=0.3
  say   elduin text=oi speed=1.5

effect elduin-falls kind=alarm loudness=-22.5 takes=2 vary=0.5 room=6 seconds=0.3
  say   elduin text=sulei-yoau pitch=220>233@0.2>116@1 speed=0.8
  ring  pitch=1560 partials=1,1.41,2.09,2.83 ring=0.3 fall=0.85 at=0.62 gain=-14              # his rapier falls
