# The rune chest and its cards: wood, brass and rising notes.

effect chest-wakes kind=interface loudness=-25 length=1.4 room=16 seconds=0.6
  tone  pitch=210>88@0.05 volume=1>0@0.16 at=0.19 gain=-2                                            # the chest is put down
  ring  pitch=147 partials=1,2.3,3.9,5.8 ring=0.12 fall=0.7 at=0.19
  ring  pitch=196 partials=1,2.3,3.9,5.8 ring=0.1 fall=0.7 times=3 within=0.14 at=0.44 gain=-4             # three bursts of knocks from inside
  ring  pitch=220 partials=1,2.3,3.9,5.8 ring=0.1 fall=0.7 times=4 within=0.18 at=0.64 gain=-2
  ring  pitch=247 partials=1,2.3,3.9,5.8 ring=0.1 fall=0.7 times=7 within=0.28 at=0.93
  ring  pitch=1175 partials=1,1.47,2.3 ring=0.05 fall=0.8 times=9 within=0.8 at=0.42 gain=-13         # the chest's lock rattles
  play  on=Strings_Tremolo notes=g,a,b octave=4 step=0.28 length=0.3 hard=70 rise=14 at=0.38 gain=-3   # a rising tremble

effect chest-stirs kind=interface loudness=-22 length=1 room=40 seconds=1.1
  play  on=French_Horns notes=d+a octave=3 length=0.6 hard=84 gain=-2                                # the chest stops: it has very good runes
  noise volume=0>0.7@0.45>0@0.5 band=500>5200@0.45 sharp=1.4 gain=-12
  ring  pitch=2349 partials=1,2.32,4.25 ring=0.4 fall=0.45 times=6 within=0.45 gain=-14

effect chest-opens kind=interface loudness=-21 length=1.7 room=34 seconds=1.1
  tone  pitch=240>92@0.07 volume=1>0@0.2 gain=-3                                                     # the lid flies up
  ring  pitch=294 partials=1,2.3,3.9 ring=0.16 fall=0.7 gain=-5
  noise volume=0>0.8@0.03>0@0.6 band=1200>5200@0.3 sharp=0.9 gain=-12
  play  on=Harp notes=g,b,d',g',b',d'' octave=4 step=0.045 length=0.8 hard=90 rise=3 at=0.04
  play  on=Glockenspiel notes=g+d' octave=5 length=0.6 hard=80 at=0.3 gain=-4

effect card-turns kind=interface loudness=-27 takes=4 vary=0.2 length=0.16 room=6 seconds=0.2
  noise volume=0>0.9@0.02>0@0.08 band=1500>4200@0.06 sharp=1.1 gain=-6                               # a card is turned over
  ring  pitch=784 partials=1,2.57,4.9 ring=0.09 fall=0.6 at=0.05

effect card-turns-third kind=interface like=card-turns shift=7 loudness=-27 takes=4 vary=0.2 length=0.16 room=6 seconds=0.2

effect card-turns-fourth kind=interface loudness=-25 takes=2 vary=0.1 length=0.7 room=18 seconds=0.5
  noise volume=0>0.9@0.02>0@0.08 band=1500>4200@0.06 sharp=1.1 gain=-9
  play  on=Celesta notes=d',g' octave=5 step=0.06 length=0.3 hard=84 rise=8 at=0.04                  # a rune of four stars

effect rune-fine kind=interface loudness=-20 length=1.9 room=38 seconds=1.3
  noise volume=0>0.8@0.02>0@0.5 high=5000 gain=-20
  play  on=Harp notes=g,b,d',g',b' octave=4 step=0.05 length=0.9 hard=96 rise=3
  play  on=Glockenspiel notes=g+d' octave=5 length=0.8 hard=94 at=0.22
  play  on=French_Horns notes=g+d'+b' octave=3 length=1 hard=92 at=0.2 gain=-4

effect rune-best kind=interface loudness=-19 length=2.6 room=42 seconds=1.6
  tone  pitch=196>98@0.1 volume=1>0@0.3 gain=-4
  play  on=Timpani notes=g octave=2 length=1 hard=104 gain=-3
  play  on=Trumpet notes=g,d',e' octave=4 step=0.13 length=0.12 hard=98 rise=4 gain=-3               # six stars: the game's theme on a trumpet
  play  on=Trumpet notes=d'+g' octave=4 length=1.1 hard=106 at=0.39 gain=-4
  play  on=French_Horns notes=g+d'+b' octave=3 length=1.3 hard=100 at=0.39 gain=-3
  play  on=Harp notes=g,b,d',g',b',d'' octave=4 step=0.05 length=1 hard=92 rise=3 at=0.39
  play  on=Glockenspiel notes=g',d'' octave=5 step=0.12 length=0.8 hard=96 at=0.6
