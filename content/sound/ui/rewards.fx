# Gems, stars, purchases, runes and the end of a battle: glass, coins and bells, nearly always on the notes g a b d e.

effect gem-count kind=interface loudness=-29 takes=3 vary=0.15 room=15 seconds=0.4
  ring  pitch=2349 partials=1,2.32,4.25 ring=0.28 fall=0.45                   # glass, on d
  ring  pitch=1175 partials=1 ring=0.12 gain=-9

effect gem-pick kind=interface loudness=-26 takes=3 vary=0.15 room=20 seconds=0.5
  ring  pitch=1568 partials=1,2.32,4.25 ring=0.22 fall=0.45 gain=-2           # glass, on g, b and d
  ring  pitch=1976 partials=1,2.32,4.25 ring=0.26 fall=0.45 at=0.045 gain=-1
  ring  pitch=2349 partials=1,2.32,4.25 ring=0.45 fall=0.45 at=0.09
  ring  pitch=784 partials=1 ring=0.14 gain=-8

effect star kind=interface loudness=-21 length=1.8 room=40 seconds=1.4
  play  on=Glockenspiel notes=g+d' octave=5 length=0.6 hard=92 gain=2
  play  on=Celesta notes=g,d',g',d'' octave=5 step=0.06 length=0.5 hard=76 rise=5 at=0.03
  play  on=Harp notes=g+d'+g' octave=4 length=0.8 hard=90 gain=-3
  noise volume=0>0.6@0.02>0@0.7 high=6000 gain=-22                            # sparks

effect star-second kind=interface like=star shift=7 loudness=-21 length=1.8 room=40 seconds=1.4
effect star-third kind=interface like=star shift=12 loudness=-20 length=1.8 room=40 seconds=1.4

effect unlock kind=interface loudness=-22 length=1.8 room=32 seconds=1.1
  ring  pitch=784 partials=1,1.47,2.09,2.9 ring=0.08 fall=0.75 gain=-14       # a padlock opens
  ring  pitch=392 partials=1,2.3,3.9 ring=0.12 fall=0.7 at=0.09 gain=-14
  play  on=Harp notes=g,b,d',g' octave=4 step=0.08 length=0.9 hard=92 rise=5 at=0.2
  play  on=French_Horns notes=g+d' octave=3 length=0.9 hard=84 at=0.44 gain=-6   # two horns

effect skill-trained kind=interface loudness=-23 takes=2 vary=0.1 length=1 room=24 seconds=0.7
  noise volume=0>0.8@0.04>0@0.16 band=900>4200@0.12 sharp=1 gain=-14          # a match is struck
  play  on=Marimba notes=g,d' octave=4 step=0.07 length=0.2 hard=92 rise=6 at=0.04
  play  on=Glockenspiel notes=g octave=5 length=0.5 hard=84 at=0.18 gain=-2   # a light goes on

effect buy kind=interface loudness=-25 takes=3 vary=0.2 length=0.7 room=14 seconds=0.5
  ring  pitch=2349 partials=1,1.53,2.6,4 ring=0.2 fall=0.65 gain=-10          # two coins
  ring  pitch=1976 partials=1,1.51,2.66,4.1 ring=0.3 fall=0.65 at=0.06 gain=-9
  ring  pitch=392 partials=1,2.3,3.9 ring=0.09 fall=0.7 gain=-12
  play  on=Marimba notes=g+d' octave=4 length=0.25 hard=96 at=0.13

effect purchase kind=interface loudness=-23 length=1.3 room=18 seconds=0.6
  ring  pitch=1976 partials=1,1.51,2.66,4.1 ring=0.35 fall=0.7 gain=-4
  ring  pitch=2637 partials=1,1.48,2.71,4.2 ring=0.4 fall=0.7 at=0.07 gain=-4
  ring  pitch=2349 partials=1,1.53,2.6,4 ring=0.3 fall=0.7 at=0.12 gain=-6
  tone  pitch=260>110@0.05 volume=1>0@0.11 at=0.27 gain=-7                    # a stamp
  noise volume=1>0@0.05 band=1100 sharp=0.7 at=0.27 gain=-3
  play  on=Harp notes=g+b+d'+g' octave=4 length=0.8 hard=84 at=0.29 gain=1

# The end of a battle: the game's theme, g d' e' d', or the enemies', e b c' b. No music follows until the player goes on, so both end quietly.

effect victory kind=stinger loudness=-19 length=11 room=40 seconds=1.6
  play  on=Trumpet notes=g,d',e' octave=4 step=0.2 length=0.18 hard=96 rise=4
  play  on=Trumpet notes=d'+g' octave=4 length=1.3 hard=106 at=0.6 gain=-2
  play  on=French_Horns notes=g+d'+b' octave=3 length=1.35 hard=98 at=0.58 gain=-4
  play  on=Timpani notes=g octave=2 length=1 hard=104 at=0.6 gain=-4
  play  on=Harp notes=g,b,d',g',b',d'' octave=4 step=0.06 length=1 hard=84 rise=3 at=0.6
  play  on=Glockenspiel notes=g+d' octave=5 length=0.8 hard=84 at=0.96 gain=-3
  play  on=Celli_Slow notes=g+d',e+b,g+d' octave=3 step=2.4 length=2.9 hard=56 at=2.2 gain=-2      # a calm end on the cellos
  play  on=Harp notes=g,d',e',d' octave=4 step=0.6 length=1.2 hard=62 at=2.8 gain=4
  play  on=Harp notes=g,b,d',g' octave=4 step=0.6 length=1.4 hard=58 at=5.8 gain=3
  play  on=Celesta notes=g,d' octave=5 step=0.3 length=1.4 hard=54 at=8.2 gain=-1

effect defeat kind=stinger loudness=-21 length=9 room=35 seconds=1.4
  play  on=Clarinet notes=e,b,c',b octave=4 step=0.32 length=0.31 hard=88 rise=-3
  play  on=Clarinet notes=e octave=4 length=0.8 hard=74 at=1.3
  play  on=Celli_Slow notes=e+b octave=3 length=2 hard=70 gain=-6
  ring  pitch=300 partials=1,2.3,3.9 ring=0.12 fall=0.7 at=2.3 gain=-12        # a stamp
  noise volume=1>0@0.08 band=900 sharp=0.7 at=2.3 gain=-12
  play  on=Celli_Slow notes=e+b,d+a,e+b octave=3 step=1.9 length=2.3 hard=54 at=3 gain=-4          # a sad end on the cellos
  play  on=Harp notes=e,b,d' octave=4 step=0.7 length=1.2 hard=58 at=3.6 gain=0
  play  on=Harp notes=e,g,b octave=4 step=0.7 length=1.4 hard=54 at=6 gain=-1

# Work on runes: stone, and a light inside it.

effect rune-glows kind=interface loudness=-22 length=1.6 room=36 seconds=1.2
  ring  pitch=392 partials=1,2.3,3.9 ring=0.1 fall=0.7 gain=-8                # a chisel
  play  on=Harp notes=g,b,d',g',b' octave=4 step=0.05 length=0.8 hard=92 rise=4 at=0.03
  play  on=Glockenspiel notes=g+d' octave=5 length=0.7 hard=88 at=0.26
  play  on=French_Horns notes=g+d' octave=3 length=0.8 hard=80 at=0.24 gain=-6

effect rune-unmoved kind=interface loudness=-28 takes=3 vary=0.8 length=0.5 room=12 seconds=0.3
  ring  pitch=196 partials=1,2.3,3.9 ring=0.09 fall=0.7                       # the chisel slips
  noise volume=1>0@0.05 band=900 sharp=0.7 gain=-4
  noise volume=0>0.5@0.02>0@0.25 high=3500 at=0.05 gain=-14                   # small stones

effect rune-fused kind=interface loudness=-22 takes=2 vary=0.1 length=1.7 room=34 seconds=1.1
  ring  pitch=784 partials=1,2.32,4.25 ring=0.16 fall=0.5 gain=-6             # three stones move,
  ring  pitch=988 partials=1,2.32,4.25 ring=0.16 fall=0.5 at=0.1 gain=-6
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.16 fall=0.5 at=0.2 gain=-6
  tone  pitch=220>98@0.06 volume=1>0@0.14 at=0.35 gain=-5                     # the stones hit each other
  play  on=Harp notes=g+b+d'+g' octave=4 length=0.9 hard=94 at=0.35
  play  on=Celesta notes=g',b',d'' octave=5 step=0.06 length=0.6 hard=84 at=0.38   # the stones become one
