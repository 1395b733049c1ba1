# The moment in which a battle ends. Each sound stops on an open note; two seconds later, ui/victory or ui/defeat follows and completes it.

effect victory-call kind=alarm loudness=-20 length=2.7 room=35 seconds=1.2
  play  on=Trumpet notes=g,d',e' octave=4 step=0.2 length=0.18 hard=92 rise=5  # the first three notes of the game's theme, g d' e' d'
  play  on=Trumpet notes=a' octave=4 length=1.65 hard=104 at=0.6                # an open note instead of the fourth, a step above the key
  play  on=French_Horns notes=g,d',e' octave=3 step=0.2 length=0.19 hard=88 rise=5 gain=-3
  play  on=French_Horns notes=d+a+d' octave=4 length=1.65 hard=94 at=0.58 gain=-4
  play  on=Timpani notes=g,g,g,d' octave=2 step=0.2 length=0.6 hard=90 rise=6 gain=1
  play  on=Timpani notes=d',d',d',d',d',d',d',d',d',d' octave=2 step=0.09 length=0.3 hard=78 rise=2 at=0.8 gain=-3

effect defeat-call kind=alarm loudness=-21 length=2.6 room=35 seconds=1.2
  play  on=Clarinet notes=e',d' octave=4 step=0.32 length=0.32 hard=90 rise=-4
  play  on=Clarinet notes=b octave=4 length=1.65 hard=80 at=0.64
  play  on=Celli_Fast notes=e',d' octave=3 step=0.32 length=0.32 hard=92 rise=-4 gain=-2
  play  on=Celli_Fast notes=b octave=3 length=1.65 hard=82 at=0.64 gain=-2
  play  on=Strings_Tremolo notes=b+e' octave=3 length=2.2 hard=78 gain=-7  # two notes that want to fall, but stay
  play  on=Basses_Fast notes=b octave=1 length=1.65 hard=84 at=0.64 gain=-6

# The end of the last map's battle, when a contract is signed: voices sing the game's theme, g d' e' d', and the dragon Embral breathes out.
effect contract-signed kind=alarm loudness=-19 length=2.3 room=45 seconds=1.6
  play  on=Choir_Aahs notes=g,d'+g,e'+b octave=4 step=0.3 length=0.36 hard=120 rise=-4 gain=2
  play  on=Choir_Aahs notes=d'+a octave=4 length=1.3 hard=110 at=0.9            # an open chord
  play  on=Celesta notes=g,d',e',d' octave=5 step=0.3 length=0.6 hard=108 gain=2
  play  on=French_Horns notes=g,d',e',d' octave=3 step=0.3 length=0.32 hard=96 rise=-3 gain=-3
  play  on=French_Horns notes=d+a octave=3 length=1.2 hard=84 at=0.9 gain=-7
  play  on=Timpani notes=d octave=2 length=1.2 hard=84 at=0.9 gain=-6
  noise volume=0>1@0.45>0.6@0.85>0@1.2 band=900>420@1.1 sharp=0.8 at=1.05 gain=-6
