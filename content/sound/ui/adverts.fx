# The music of the game's own adverts: a cheerful walk on the notes g a b d e, and a chord when the product appears.

effect advert-band kind=interface loudness=-29 length=5 room=14 seconds=0.6
  play  on=Accordion notes=g,d',b,d',e',d',b,a,g,b,d',b,a,b,a,g octave=4 step=0.3 length=0.2 hard=80 gain=1
  play  on=Strings_Pizzicato notes=b+d',b+d',b+e',b+d',b+d',b+d',a+d',b+d' octave=4 step=0.6 length=0.2 hard=72 at=0.3 gain=-5
  play  on=Basses_Pizzicato notes=g,d,e,d,g,d,a,g octave=3 step=0.6 length=0.3 hard=88 gain=-3

effect advert-product kind=interface loudness=-23 length=2.2 room=24 seconds=0.8
  play  on=Accordion notes=g+b,b+d',d'+g' octave=4 step=0.11 length=0.16 hard=88 rise=4
  play  on=Accordion notes=g+b+d'+g' octave=4 length=0.9 hard=92 at=0.36 gain=-2
  play  on=Glockenspiel notes=g,d',g' octave=5 step=0.07 length=0.6 hard=84 at=0.36 gain=-3
  play  on=Basses_Pizzicato notes=g,d,g octave=3 step=0.18 length=0.3 hard=96 gain=-3
