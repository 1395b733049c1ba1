# The tutorial: somebody begins to speak, or the hand points at a new place. Both are frequent, so they are hardly louder than paper.

effect speech kind=interface loudness=-30 takes=3 vary=0.2 length=0.5 room=16 seconds=0.5
  noise volume=0>0.7@0.04>0.2@0.08>0@0.15 band=1000>3000@0.12 sharp=1.1 gain=-8      # a page is turned
  play  on=Harp notes=d,g octave=4 step=0.06 length=0.25 hard=66 rise=6 at=0.03

effect point kind=interface loudness=-31 takes=3 vary=0.2 length=0.6 room=20 seconds=0.6
  play  on=Celesta notes=g,d' octave=5 step=0.07 length=0.25 hard=66 rise=6
