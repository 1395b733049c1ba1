# The skills of specialised mage towers: wood and a flute for the Green Circle, wax and bells for the Night Chapel, glass for the Star Reader.

effect wild-bloom kind=battle loudness=-25 takes=3 vary=0.2 length=1 room=14 seconds=0.5
  noise volume=0>1@0.02>0@0.2 band=500>1500@0.14 sharp=1 gain=-1              # the grass tears
  tone  times=7 within=0.26 pitch=300>760@0.05 volume=0>1@0.006>0@0.075 gain=-5               # buds pop, one after another
  play  on=Flute notes=g,b,d',g' octave=5 step=0.06 length=0.28 hard=88 at=0.04 gain=3        # the buds open
  noise volume=0>0.7@0.1>0@0.6 band=3200>5200@0.5 sharp=1.6 at=0.12 gain=-9   # petals come down

effect bark-blessing kind=battle loudness=-25 takes=2 vary=0.2 length=1.2 room=20 seconds=0.7
  tone  wave=saw pitch=34>70@0.28 vibrato=9 depth=0.15 volume=0>0.9@0.06>0@0.34 band=620>980@0.3 sharp=6 gain=2               # branches bend
  ring  pitch=392 partials=1,2.3,3.9 ring=0.16 fall=0.7 at=0.3 gain=-1        # the branches close
  noise volume=1>0@0.04 band=1300 sharp=0.9 at=0.3 gain=-3
  play  on=Harp notes=d+g,b+d' octave=4 step=0.1 length=0.8 hard=90 at=0.3 gain=3

effect rites-candle kind=battle loudness=-28 takes=3 vary=0.2 length=0.7 room=22 seconds=0.5
  noise volume=1>0@0.05 band=3600 sharp=1 gain=-2                             # a match is struck
  noise volume=0>1@0.03>0@0.22 band=900>1900@0.12 sharp=1.5 at=0.05 gain=-1   # the wick catches
  ring  pitch=988 partials=1,2.32,4.25 ring=0.35 fall=0.5 at=0.1 gain=-4      # b, and then the e below, as a bad sign
  ring  pitch=659 partials=1,2.32,4.25 ring=0.4 fall=0.5 at=0.2 gain=-4

effect rites-snuffer kind=battle loudness=-24 takes=2 vary=0.2 length=1.1 room=22 seconds=0.7
  noise volume=0>0.8@0.06>0@0.1 band=1600>500@0.1 sharp=1.6                   # the candle snuffer comes down
  ring  pitch=247 partials=1,1.5,2.68,4.1 ring=0.7 fall=0.75 at=0.08 gain=1   # brass on stone
  tone  pitch=300>95@0.08 volume=1>0@0.16 at=0.08 gain=-3
  noise volume=0>1@0.02>0@0.5 band=4200>1500@0.45 sharp=2 at=0.2 gain=-5      # the flame hisses out

effect curfew kind=battle loudness=-23 takes=2 vary=0.1 length=1.9 room=26 seconds=1
  noise volume=1>0@0.025 band=2400 sharp=0.8 gain=1                           # a hammer strikes a bell
  ring  pitch=494 partials=1,1.19,1.5,2,2.67,3,4.07 ring=1.7 fall=0.82 gain=-3                # the bell in b
  ring  pitch=330 partials=1,1.19,1.5,2,2.67,3 ring=2 fall=0.82 at=0.28 gain=-2               # another bell in e
  noise volume=0>1@0.08>0.6@0.3>0@0.7 band=5200>3000@0.6 sharp=1.4 at=0.45 gain=-7            # hush

effect falling-star kind=battle loudness=-27 takes=2 vary=0.2 length=0.9 room=22 seconds=0.5
  ring  pitch=2349 partials=1,2.32 ring=0.3 fall=0.5 gain=-4                  # a star is taken from the sky
  tone  pitch=900>2100@0.3>620@0.75 vibrato=17 depth=0.02 volume=0>0.6@0.1>1@0.4>0@0.78 at=0.05 gain=-6       # the star flies up and comes down
  noise volume=0>0.8@0.5>0@0.75 band=2600>1200@0.75 sharp=2.4 at=0.05 gain=-6

effect star-burst kind=battle loudness=-24 takes=3 vary=0.2 length=1 room=24 seconds=0.6
  tone  pitch=260>90@0.08 volume=1>0@0.2 gain=-2                              # the star lands heavily
  noise volume=1>0@0.14 band=1400>600@0.1 sharp=0.8 gain=2
  ring  times=9 within=0.35 at=0.04 pitch=2349 partials=1,1.58,2.32 ring=0.2 fall=0.5 gain=-3 # the star breaks like glass
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.5 fall=0.5 at=0.03 gain=-4

# Each kill makes the Star Reader attack faster, up to a limit, and is heard as a higher note.
effect omen-1 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=g octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12

effect omen-2 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=a octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12

effect omen-3 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=b octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12

effect omen-4 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=d' octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12

effect omen-5 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=e' octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12

effect omen-6 kind=battle loudness=-29 length=0.7 room=24 seconds=0.6
  play  on=Celesta notes=g' octave=5 length=0.5 hard=84
  ring  pitch=3136 partials=1,1.004 ring=0.3 fall=0.4 at=0.04 gain=-12
