# Zizez: high, quick and through his nose. His voice rises at the end.

throat zizez size=0.92 pitch=210>300@0.3>240@0.6>330@1 speed=1.2 rough=0.06

effect zizez-ready kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.3
  say   zizez text=mi-yao

effect zizez-goes kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.3
  say   zizez text=ola-li

effect zizez-agrees kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.3
  say   zizez text=nya-ha pitch=240>360@0.5>300@1

effect zizez-nods kind=voice loudness=-23 takes=3 vary=0.7 room=8 seconds=0.3
  say   zizez text=nya

effect zizez-hears kind=voice loudness=-23 takes=3 vary=0.7 room=8 seconds=0.3
  say   zizez text=hei

effect zizez-casts kind=battle loudness=-23 takes=3 vary=0.7 room=14 seconds=0.5
  say   zizez text=yula-hei pitch=230>290@0.4>440@1 speed=1.05

effect zizez-hurt kind=battle loudness=-28 takes=3 vary=0.9
  say   zizez text=nya speed=1.6 pitch=400>300@1

effect zizez-falls kind=alarm loudness=-22.5 takes=2 vary=0.7 room=8 seconds=0.4
  say   zizez text=ola-yaau pitch=300>360@0.3>150@1 speed=0.7                 # he falls like an actor
  ring  times=3 within=0.3 at=0.75 pitch=2350 partials=1,1.51,2.4 ring=0.12 fall=0.7 gain=-14 # coins fall out
