# Power-ups, which the player drops on the map. They are rare, so they are louder than most of a fight.

effect thunder-jar kind=alert loudness=-22 length=1.4 room=20 seconds=0.9
  ring  pitch=520 partials=1,1.6,2.7 ring=0.1 fall=0.6 gain=-6                          # the clay jar lands
  ring  times=5 within=0.3 at=0.1 pitch=760 partials=1,1.9,3.1 ring=0.05 gain=-10       # the lid rattles
  noise at=0.43 volume=1>0@0.09 band=2400 sharp=0.8 drive=3 gain=1                      # the jar breaks
  ring  times=6 within=0.25 at=0.45 pitch=1400 partials=1,1.7,2.9 ring=0.06 gain=-8
  noise at=0.4 volume=0>1@0.08>0.5@0.4>0@0.9 band=260>150@0.8 sharp=1 low=900 drive=3 gain=5      # it thunders

effect thunder-bolt kind=battle loudness=-22 takes=4 vary=1.4 length=0.9 room=18 seconds=0.8
  noise volume=1>0@0.03 band=4200 sharp=0.7 drive=5 gain=-1                             # the crack of the lightning
  tone  wave=saw pitch=2600>240@0.05 volume=1>0@0.07 low=6000 gain=-8
  noise at=0.02 volume=1>0.5@0.08>0@0.5 band=900>240@0.3 sharp=0.9 drive=4 gain=3       # the thunder
  tone  pitch=150>60@0.12 volume=0>1@0.005>0@0.35 drive=2 gain=-15

effect frost-bloom kind=alert loudness=-22 length=1.9 room=30 seconds=1.1
  ring  pitch=784 partials=1,2.32,4.25 ring=0.4 fall=0.5 gain=-6                        # petals open: g, b, d
  ring  pitch=988 partials=1,2.32,4.25 ring=0.4 fall=0.5 at=0.12 gain=-6
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.5 fall=0.5 at=0.24 gain=-5
  noise at=0.4 volume=1>0@0.08 band=2200 sharp=0.8 drive=3 gain=2                       # the ground cracks
  noise at=0.42 volume=0>1@0.05>0.4@0.4>0@1.1 band=5200>2600@0.9 sharp=1.4 gain=-3      # cold runs outwards
  ring  times=14 within=0.7 at=0.45 pitch=2600 partials=1,1.58,2.3 ring=0.12 fall=0.6 gain=-7
  tone  at=0.4 pitch=170>80@0.2 volume=0>1@0.005>0@0.4 gain=-8

effect noon-lamp kind=alert loudness=-22 length=2.2 room=32 seconds=1.2
  ring  pitch=196 partials=1,1.5,2.4 ring=0.12 fall=0.7 drive=2 gain=-5                 # the lamp's pole is set up
  noise at=0.1 volume=0>1@0.02>0@0.3 band=1600>6000@0.2 sharp=1.4 gain=-4               # its wick flares
  play  on=French_Horns notes=g,b+d' octave=4 step=0.12 length=1 hard=96 at=0.12 gain=-3
  ring  pitch=1175 partials=1,2.001,3.01 ring=0.9 fall=0.5 at=0.36 gain=-9              # a clock strikes noon
  ring  pitch=1568 partials=1,2.001,3.01 ring=0.9 fall=0.5 at=0.5 gain=-10

effect black-seal kind=alert loudness=-21 length=1.5 room=22 seconds=0.9
  noise volume=0>0.7@0.14>0@0.17 band=500>1500@0.15 sharp=1.3 gain=-4                   # a huge stamp comes down
  tone  at=0.16 pitch=165>55@0.1 volume=0>1@0.004>0@0.45 drive=2 gain=-15               # the stamp hits
  ring  at=0.16 pitch=262 partials=1,1.45,2.1 ring=0.14 fall=0.8 drive=2 gain=-3
  noise at=0.16 volume=1>0@0.1 low=1600 drive=2
  tone  at=0.3 wave=square pitch=247 volume=0>0.6@0.1>0@1 low=900>400@0.9 gain=-16      # two notes of the enemies' theme, half a tone apart: b, c
  tone  at=0.3 wave=square pitch=262 volume=0>0.6@0.1>0@1 low=900>400@0.9 gain=-16

effect black-seal-blast kind=battle loudness=-21 takes=2 vary=1 length=1.1 room=20 seconds=0.8
  noise volume=1>0@0.04 band=2800 sharp=0.8 drive=4 gain=-3                             # a line is struck through
  tone  pitch=220>46@0.16 volume=0>1@0.004>0@0.6 drive=2 gain=-15
  noise volume=1>0.5@0.1>0@0.6 band=700>180@0.4 sharp=0.9 drive=4 gain=2
  tone  wave=square pitch=494>247@0.3 volume=0>0.8@0.02>0@0.4 low=2200>700@0.3 gain=-1

effect noon-lamp-goes-out kind=battle loudness=-26 length=1.3 room=26 seconds=0.9
  noise volume=0>1@0.03>0@0.4 band=3600>700@0.35 sharp=1.3 gain=-6                      # the wick sinks
  ring  pitch=1175 partials=1,2.001,3.01 ring=0.5 fall=0.5                              # the clock's note, falling
  ring  pitch=784 partials=1,2.001,3.01 ring=0.7 fall=0.5 at=0.16
