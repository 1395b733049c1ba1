# What happens to units. Soldiers fall in their armour, enemies vanish in a puff of soot.

effect soldier-trained kind=battle loudness=-27 takes=3 vary=0.2 length=0.7 room=12 seconds=0.5
  ring  pitch=330 partials=1,2.3,3.9 ring=0.09 fall=0.7 gain=-13              # the barracks' door
  play  on=Marching_Snare notes=d,d,d octave=3 step=0.075 length=0.07 hard=76 rise=12 at=0.08
  ring  pitch=1175 partials=1,1.41,2.09,2.83 ring=0.25 fall=0.7 at=0.24 gain=-19              # a sword is raised

effect soldier-falls kind=battle loudness=-26 takes=4 vary=1.3 softer=3 room=10 seconds=0.4
  tone  pitch=210>85@0.08 volume=1>0@0.18 gain=-6
  noise volume=1>0@0.14 low=1500>450@0.12 gain=3                              # a soldier falls on the road
  ring  pitch=760 partials=1,1.41,2.09,2.83 ring=0.2 fall=0.8 at=0.05 gain=-8 # his helmet follows
  ring  times=4 within=0.22 at=0.12 pitch=1250 partials=1,1.41,2.09 ring=0.08 gain=-11        # his chain mail

# For every enemy that is beaten.
effect soot-puff kind=battle loudness=-31 takes=11 vary=1.5 softer=3 length=0.25
  tone  pitch=380>190@0.05 volume=0>1@0.004>0@0.08 gain=-1                    # like a cork
  noise volume=0>1@0.012>0.5@0.08>0@0.3 band=1300>450@0.25 sharp=0.9 gain=2

effect bucket-drop kind=battle loudness=-28 takes=5 vary=1 room=10
  ring  pitch=640 partials=1,1.47,2.3,3.6 ring=0.18 fall=0.8                  # a tin bucket falls
  noise volume=1>0@0.03 band=1500 gain=-4                                     # gravel
  ring  times=3 within=0.25 at=0.1 pitch=700 partials=1,1.47,2.3 ring=0.08 gain=-8            # it rolls

effect coin kind=battle loudness=-29 takes=10 vary=0.2 softer=4
  ring  pitch=1976 partials=1,1.51,2.66,4.1 ring=0.12 fall=0.6
  ring  pitch=2637 partials=1,1.5,2.68,4.1 ring=0.3 fall=0.6 at=0.055 gain=2

effect heal kind=battle loudness=-27 takes=3 vary=0.2 length=1.1 room=35 seconds=0.9
  play  on=Harp notes=g,b,d',e' octave=5 step=0.07 length=0.5 hard=72 rise=4
  tone  pitch=784 vibrato=6 depth=0.006 volume=0>0.7@0.2>0@0.8 gain=-22       # a warm note
  noise volume=0>0.6@0.2>0@0.6 band=3000>6500@0.5 sharp=2.5 gain=-22

effect freeze kind=battle loudness=-25 takes=3 vary=0.3 length=1.1 room=28 seconds=0.8
  noise volume=0>0.9@0.05>0.4@0.25>0@0.6 band=5200>1800@0.5 sharp=2 gain=-2   # a cold breath
  ring  times=9 within=0.35 pitch=2900 partials=1,1.7,2.6 ring=0.05 gain=-7   # frost creeps
  ring  pitch=1319 partials=1,2.32,4.25 ring=0.7 fall=0.55 at=0.3 gain=-5     # a clear sound of ice: e and b
  ring  pitch=988 partials=1,2.32,4.25 ring=0.6 fall=0.5 at=0.3 gain=-8

effect level-up kind=alert loudness=-22 length=1.7 room=35 seconds=1.2
  play  on=Harp notes=g,b,d',g' octave=4 step=0.07 length=0.6 hard=84 rise=5
  play  on=French_Horns notes=d+g+b octave=4 length=0.6 hard=92 at=0.24 gain=-7
  play  on=Glockenspiel notes=d,g octave=6 step=0.09 length=0.5 hard=84 at=0.21 gain=-2

effect boot-step kind=battle loudness=-35 takes=12 vary=1.4
  noise volume=1>0@0.045 low=1100>380@0.04 gain=5                             # a heel
  tone  pitch=330>220@0.03 volume=1>0@0.06 gain=-9
  noise times=4 within=0.07 at=0.015 volume=1>0@0.01 band=2300 sharp=1 gain=-8                # on gravel
