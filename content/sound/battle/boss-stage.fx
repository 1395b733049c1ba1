# The death of a boss.

# The boss's music has stopped. Instead of the enemies' theme, e b c' b, horns play the game's own, g d' e' d'.
effect boss-falls kind=alarm loudness=-19 length=2.6 room=45 seconds=1.8
  play  on=Taiko_Drum notes=g octave=2 length=0.6 hard=118 gain=-3
  play  on=French_Horns notes=g,d',e' octave=3 step=0.2 length=0.22 hard=104 rise=6 at=0.3
  play  on=French_Horns notes=g+b+d' octave=3 length=1.4 hard=112 at=0.9
  play  on=Trombone notes=g+d' octave=2 length=1.4 hard=98 at=0.9 gain=-6
  play  on=Celesta notes=g,b,d',g' octave=5 step=0.07 length=0.7 hard=104 at=0.9 gain=-2
  play  on=Tubular_Bells notes=g octave=4 length=1.5 hard=96 at=0.9 gain=-6
