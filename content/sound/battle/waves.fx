# What the whole field must hear.

effect wave-horn kind=alert loudness=-20 length=2.6 room=45 seconds=1.8
  play  on=French_Horns notes=g octave=3 length=0.34 hard=96
  play  on=French_Horns notes=d' octave=3 length=1.25 hard=112 at=0.36
  play  on=Trombone notes=g octave=2 length=0.34 hard=84 gain=-5
  play  on=Trombone notes=g octave=2 length=1.25 hard=100 at=0.36 gain=-5
  play  on=Taiko_Drum notes=e octave=3 length=0.5 hard=110 at=0.36 gain=-5

effect final-wave kind=alert loudness=-19 length=3.6 room=45 seconds=1.8
  play  on=French_Horns notes=e,b,c' octave=3 step=0.34 length=0.33 hard=100 rise=6           # the Tally's four notes
  play  on=French_Horns notes=b+e' octave=3 length=1.4 hard=114 at=1.03 gain=-2
  play  on=Trombone notes=e,e,e octave=2 step=0.34 length=0.3 hard=88 gain=-5
  play  on=Trombone notes=e+b octave=2 length=1.4 hard=102 at=1.03 gain=-7
  play  on=Taiko_Drum notes=e,e,e,e octave=3 step=0.345 length=0.3 hard=92 rise=8 gain=-5
  play  on=Tubular_Bells notes=e octave=4 length=1.8 hard=100 at=1.04 gain=-5                 # it is due

effect flame-lost kind=alert loudness=-22 takes=3 vary=0.2 length=1.3 room=28 seconds=0.9
  noise volume=0>1@0.03>0.4@0.12>0@0.35 band=1700>420@0.3 sharp=1.1 gain=-3   # blown out
  play  on=Celesta notes=e',b,e octave=4 step=0.11 length=0.3 hard=104 rise=-6 at=0.04 gain=3
  play  on=Tubular_Bells notes=e octave=4 length=0.7 hard=84 at=0.26 gain=-5
  tone  pitch=220>82@0.15 volume=0>1@0.005>0@0.3 gain=-14

# The gate lamp. Below five flames it gutters, faintly and seldom; then it dies, or flares for a victory.
effect lamp-gutters kind=battle loudness=-33 takes=4 vary=1.2 length=0.9 room=12 seconds=0.5
  noise volume=0>1@0.05>0.2@0.14>0.8@0.24>0@0.5 band=900>380@0.4 sharp=0.9
  ring  pitch=1174 partials=1,2.32,4.25 ring=0.16 at=0.1 gain=-13                             # the glass ticks

effect lamp-dies kind=alert loudness=-20 length=2 room=40 seconds=1.6
  noise volume=0>1@0.02>0.5@0.16>0@0.7 band=1900>240@0.5 sharp=1                              # blown out
  tone  pitch=196>98@0.5 volume=0>1@0.01>0@0.9 gain=-9
  play  on=Tubular_Bells notes=e octave=3 length=1.6 hard=92 at=0.12 gain=-2
  noise at=0.5 volume=0>0.5@0.2>0@1.2 high=3000 gain=-16                                      # the wick hisses

effect lamp-flares kind=alert loudness=-20 length=2.4 room=40 seconds=1.6
  noise volume=0>0.3@0.12>1@0.34>0@1.3 band=300>1500@0.4 sharp=0.8 gain=-2                    # it draws breath, and roars up
  play  on=Celesta notes=g,b,d',g' octave=4 step=0.08 length=0.6 hard=100 rise=4 at=0.3
  play  on=French_Horns notes=g+d' octave=3 length=1 hard=92 at=0.34 gain=-5
