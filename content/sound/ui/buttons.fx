# Buttons and popups: wood, paper, and the harp of the main menu's tune. It rises when something opens, and falls when something closes.
# Use only the notes g a b d e for anything with a pitch: they fit every tune of the game.

# The usual click of a button: a soft knock on wood.
effect click kind=interface loudness=-35 takes=14 vary=0.8 length=0.16
  ring  pitch=494 partials=1,2.57 ring=0.25 fall=0.55 volume=0>1@0.01
  tone  pitch=262>196@0.04 volume=0>1@0.01>0@0.08 gain=-7
  noise volume=0>1@0.007>0@0.03 band=1400 sharp=0.8 gain=-6

effect confirm kind=interface loudness=-25 takes=3 vary=0.2 length=0.8 room=22 seconds=0.7
  play  on=Marimba notes=d,g octave=5 step=0.07 length=0.2 hard=92 rise=8
  play  on=Celesta notes=d',g' octave=5 step=0.07 length=0.3 hard=70 rise=10 gain=-5
  noise volume=1>0@0.008 high=2500 gain=-26

effect back kind=interface loudness=-26 takes=3 vary=0.2 length=0.35 room=12 seconds=0.4
  play  on=Marimba notes=d',g octave=4 step=0.065 length=0.12 hard=90 rise=-12
  noise volume=1>0@0.008 high=2500 gain=-26

effect refused kind=interface loudness=-24 takes=3 vary=0.2 length=0.35
  play  on=Marimba notes=e,e octave=4 step=0.1 length=0.06 hard=84 rise=-10    # two knocks on a closed door
  ring  pitch=330 partials=1,2.3,3.9 ring=0.06 fall=0.7 gain=-8

effect popup-open kind=interface loudness=-26 takes=3 vary=0.2 length=1 room=20 seconds=0.6
  noise volume=0>0.9@0.05>0.3@0.11>0.7@0.15>0@0.26 band=900>3800@0.2 sharp=1.1 gain=-7      # parchment unrolls
  play  on=Harp notes=g,b,d' octave=4 step=0.045 length=0.4 hard=72 rise=7 at=0.05 gain=-2

effect popup-close kind=interface loudness=-27 takes=3 vary=0.2 length=0.6 room=14 seconds=0.5
  noise volume=0>0.8@0.03>0.3@0.08>0.6@0.11>0@0.18 band=3400>900@0.16 sharp=1.1 gain=-7     # parchment rolls up
  play  on=Harp notes=d',b,g octave=4 step=0.04 length=0.2 hard=80 rise=-7 at=0.02 gain=-2

effect skill-select kind=interface loudness=-26 takes=3 vary=0.2 length=0.6 room=20 seconds=0.6
  noise volume=0>0.8@0.04>0@0.16 band=1600>5200@0.12 sharp=2 gain=-12         # a match is struck
  play  on=Celesta notes=a,e' octave=5 step=0.06 length=0.25 hard=84 rise=10 at=0.02
  ring  pitch=880 partials=1,2.57 ring=0.08 fall=0.5 gain=-16
