# Trades, gifts, claimed rewards and tournament results, as if things were handed over a counter.

effect claim kind=interface loudness=-27 takes=4 vary=0.3 length=0.6 room=14 seconds=0.5
  noise volume=0>0.6@0.02>0@0.05 band=1900 sharp=1 gain=-14                   # an ink pad
  tone  pitch=262>131@0.05 volume=0>1@0.006>0@0.13 at=0.07 gain=-12           # a stamp
  noise volume=0>1@0.004>0@0.06 band=800 sharp=0.7 at=0.07 gain=-9
  play  on=Celesta notes=b,e' octave=5 step=0.07 length=0.25 hard=74 rise=8 at=0.15 gain=4    # two notes, as the thing changes hands

effect gift kind=interface loudness=-23 takes=2 vary=0.1 length=1.4 room=24 seconds=0.8
  noise volume=0>0.8@0.03>0.2@0.07>0@0.14 band=1300>2600@0.12 sharp=1.3 gain=-11              # a tick on the calendar
  noise volume=0>0.7@0.05>0.2@0.12>0.5@0.18>0@0.32 band=2200>4600@0.3 sharp=1.6 at=0.1 gain=-13   # a ribbon is untied
  play  on=Music_Box notes=d',b,e',g' octave=5 step=0.1 length=0.5 hard=84 rise=5 at=0.14
  play  on=Harp notes=g+d'+b' octave=4 length=0.8 hard=84 at=0.44 gain=-2

effect pass-punched kind=interface loudness=-30 takes=3 vary=0.7 length=0.3
  ring  pitch=659 partials=1,1.47,2.3 ring=0.06 fall=0.6 volume=0>1@0.003     # a pair of pliers closes
  noise volume=0>1@0.003>0@0.03 band=1500 sharp=0.9 gain=-3
  ring  pitch=988 partials=1,1.47,2.3 ring=0.1 fall=0.5 volume=0>1@0.003 at=0.09 gain=-3      # the pliers open
  noise volume=0>0.5@0.01>0@0.04 band=3200 sharp=1.4 at=0.17 gain=-12         # a round piece of paper falls out

# This must be short, because the popup that shows the goods has a sound of its own.
effect trade kind=interface loudness=-28 takes=3 vary=0.2 length=0.4
  ring  times=4 within=0.12 pitch=784 partials=1,2.9 ring=0.05 fall=0.5 gain=-13              # coins are counted
  noise volume=0>0.8@0.06>0@0.2 band=700>420@0.2 sharp=1.2 at=0.12                            # something is pushed over the counter
  ring  pitch=330 partials=1,2.3,3.9 ring=0.1 fall=0.5 at=0.28 gain=-12

# The player's league after a tournament season, on plucked strings: up for a higher league, down for a lower one.

effect league-up kind=interface loudness=-20 length=2.6 room=34 seconds=1.3
  play  on=Strings_Pizzicato notes=g,a,b,d',e' octave=4 step=0.1 length=0.2 hard=92 rise=5
  play  on=French_Horns notes=g+d'+b' octave=3 length=1.3 hard=100 at=0.52 gain=-1            # a higher league: a bright chord
  play  on=Trumpet notes=d',g' octave=4 step=0.16 length=0.15 hard=96 at=0.52 gain=-5
  play  on=Trumpet notes=b' octave=4 length=0.9 hard=98 at=0.84 gain=-6
  play  on=Harp notes=g,b,d',g',b' octave=4 step=0.05 length=1 hard=90 rise=3 at=0.52
  play  on=Glockenspiel notes=g+d' octave=5 length=0.8 hard=86 at=0.84 gain=-3

effect league-stays kind=interface loudness=-25 length=1.2 room=20 seconds=0.7
  play  on=Strings_Pizzicato notes=d'+g,d'+g octave=4 step=0.2 length=0.2 hard=86             # the same league: the same step twice
  tone  pitch=262>131@0.05 volume=0>1@0.006>0@0.13 at=0.44 gain=-16                           # a stamp
  noise volume=0>1@0.004>0@0.07 band=800 sharp=0.7 at=0.44 gain=-14

effect league-down kind=interface loudness=-25 length=1.7 room=20 seconds=0.8
  play  on=Strings_Pizzicato notes=e',d',b,a octave=4 step=0.14 length=0.2 hard=90 rise=-5    # a lower league: down step by step
  play  on=Clarinet notes=g octave=4 length=0.5 hard=70 at=0.6 gain=-4
  noise volume=0>0.8@0.1>0@0.22 band=420 sharp=1.4 at=0.9 gain=-15                            # a drawer is closed
  ring  pitch=262 partials=1,2.3,3.9 ring=0.1 fall=0.6 at=1.1 gain=-20
