# Towers: hammers or falling planks, and a harp that rises for a new tower or level, and falls for a sale.

effect tower-built kind=alert loudness=-24 takes=3 vary=0.4 length=1.8 room=16 seconds=0.6
  ring  pitch=420 partials=1,2.3,3.9 ring=0.1 fall=0.6 gain=-15               # three hammer blows, each higher
  noise volume=1>0@0.03 band=1800 sharp=0.8 gain=-15
  ring  pitch=450 partials=1,2.3,3.9 ring=0.1 fall=0.6 at=0.15 gain=-14
  noise volume=1>0@0.03 band=1900 sharp=0.8 gain=-14 at=0.15
  ring  pitch=500 partials=1,2.3,3.9 ring=0.12 fall=0.6 at=0.3 gain=-13
  tone  pitch=180>80@0.1 volume=0>1@0.004>0@0.3 at=0.3 gain=-16               # the tower stands
  noise volume=0>1@0.004>0@0.2 low=2200>500@0.15 at=0.3 gain=-14
  play  on=Harp notes=g+d',g'+b' octave=4 step=0.09 length=0.7 hard=92 at=0.4 gain=4
  play  on=Celesta notes=d'+g' octave=5 length=0.5 hard=80 at=0.5                             # the tower's lamp is lit

effect tower-upgraded kind=alert loudness=-24 takes=3 vary=0.4 length=1.8 room=20 seconds=0.8
  ring  pitch=500 partials=1,2.3,3.9 ring=0.1 fall=0.6 gain=-10               # a hammer on wood
  noise volume=1>0@0.03 band=1900 sharp=0.8 gain=-11
  ring  pitch=880 partials=1,1.41,2.09,2.83,3.64 ring=0.35 fall=0.75 at=0.14 gain=-13         # a hammer on iron
  noise volume=1>0@0.03 band=2600 sharp=0.8 at=0.14 gain=-12
  play  on=Harp notes=g,b,d',g',b' octave=4 step=0.06 length=0.7 hard=88 rise=4 at=0.24 gain=4
  play  on=Celesta notes=g'+d'' octave=5 length=0.5 hard=88 at=0.52 gain=2    # the lamp burns brighter

effect tower-sold kind=alert loudness=-25 takes=3 vary=0.2 length=1.2 room=14 seconds=0.6
  ring  times=5 within=0.28 pitch=400 partials=1,2.3,3.9 ring=0.1 fall=0.6 gain=-7   # planks come down
  noise volume=0>0.8@0.03>0@0.35 low=2000>500@0.3 gain=-9
  play  on=Harp notes=d',b,g octave=4 step=0.07 length=0.3 hard=80 rise=-6 at=0.1
  ring  pitch=2637 partials=1,1.5,2.68,4.1 ring=0.2 fall=0.6 at=0.38 gain=-14 # coins
  ring  pitch=1976 partials=1,1.51,2.66,4.1 ring=0.4 fall=0.6 at=0.45 gain=-13
