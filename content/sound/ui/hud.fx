# Notices on the battle's screen. They must be quiet, but clear enough to make the player look.

effect notice kind=interface loudness=-27 takes=3 vary=0.2 length=0.8 room=20 seconds=0.7
  play  on=Marimba notes=e,b,e' octave=4 step=0.09 length=0.2 hard=88 rise=6
  noise volume=0>0.7@0.03>0@0.12 band=1200>3400@0.1 sharp=1.1 gain=-14         # a sheet of paper is pushed under a door

effect skill-ready kind=interface loudness=-30 takes=3 vary=0.2 length=0.7 room=22 seconds=0.7
  play  on=Celesta notes=d',g' octave=5 step=0.08 length=0.3 hard=70 rise=8
