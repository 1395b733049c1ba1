# What belongs to no single boss: how one comes, calls his people, and falls.

throat ogre   size=1.45 pitch=78>90@0.3>56@1 speed=0.75 rough=0.8
throat beast  size=1.1 pitch=150>200@0.25>90@1 speed=0.9 rough=0.95

effect boss-comes kind=alert loudness=-21 length=2.4 room=35 seconds=1.4
  play  on=Trombone notes=e,b,a octave=2 step=0.26 length=0.26 hard=96 rise=6
  play  on=Trombone notes=b octave=2 length=0.9 hard=110 at=0.78
  play  on=Taiko_Drum notes=e,e,e,e octave=3 step=0.26 length=0.3 hard=96 rise=6 gain=-4
  play  on=Tubular_Bells notes=e octave=3 length=1.2 hard=92 at=0.78 gain=-6

effect boss-roar kind=alert loudness=-22 takes=2 vary=0.8 length=1.8 room=25 seconds=0.9
  say   ogre text=rooaa pitch=84>112@0.35>60@1 gain=-8
  say   ogre text=rooaa pitch=168>224@0.35>120@1 at=0.03
  play  on=Taiko_Drum notes=e,e octave=3 step=0.4 length=0.4 hard=112 at=0.55 gain=-4

effect boss-roar-beast kind=alert loudness=-22 takes=2 vary=0.8 length=1.8 room=25 seconds=0.9
  say   beast text=graaauu pitch=165>247@0.3>98@1 speed=0.6
  play  on=Taiko_Drum notes=e,e octave=3 step=0.4 length=0.4 hard=112 at=0.55 gain=-9

# He rings for them, twice, as for clerks.
effect boss-call kind=alert loudness=-22 length=2 room=30 seconds=1.2
  play  on=Tubular_Bells notes=e',e' octave=4 step=0.3 length=0.8 hard=108
  play  on=Trombone notes=e,b octave=2 step=0.3 length=0.6 hard=100 gain=-3
  play  on=Taiko_Drum notes=e,e octave=3 step=0.3 length=0.4 hard=104 gain=-5

# The band has broken off. Its four notes again, and the third one rises: the lamp burns.
effect boss-falls kind=alert loudness=-19 length=2.6 room=45 seconds=1.8
  play  on=Taiko_Drum notes=g octave=2 length=0.6 hard=118 gain=-3
  play  on=French_Horns notes=g,d',e' octave=3 step=0.2 length=0.22 hard=104 rise=6 at=0.3
  play  on=French_Horns notes=g+b+d' octave=3 length=1.4 hard=112 at=0.9
  play  on=Trombone notes=g+d' octave=2 length=1.4 hard=98 at=0.9 gain=-6
  play  on=Celesta notes=g,b,d',g' octave=5 step=0.07 length=0.7 hard=104 at=0.9 gain=-2
  play  on=Tubular_Bells notes=g octave=4 length=1.5 hard=96 at=0.9 gain=-6
