# Zizez: two thin hooks, quick feet, and coins. Everything rings on g, b, d and e.

effect zizez-blow kind=battle loudness=-28 takes=5 vary=1.1
  noise volume=0>0.9@0.03>0@0.07 band=2200>5200@0.06 sharp=2.4 gain=-5        # the air behind a light hook
  ring  pitch=1568 partials=1,1.52,2.31,3.2 ring=0.16 fall=0.75 at=0.05 gain=-6
  noise volume=1>0@0.025 band=2400 sharp=0.8 at=0.05 gain=-1
  tone  pitch=290>140@0.04 volume=1>0@0.07 at=0.05 gain=-9

effect zizez-leaps kind=battle loudness=-26 takes=3 vary=0.8 room=8 seconds=0.3
  noise volume=1>0@0.1 band=900>500@0.1 sharp=0.7 gain=-2                     # a puff of smoke
  tone  wave=triangle pitch=392>1175@0.16 volume=0>0.8@0.03>0@0.2 gain=-8     # a slide whistle goes up
  noise volume=0>0.7@0.08>0@0.22 band=1400>4200@0.2 sharp=1.8 at=0.02 gain=-8

effect zizez-cut kind=battle loudness=-24 takes=3 vary=0.9 room=10 seconds=0.4
  noise volume=0>1@0.05>0@0.16 band=1200>5600@0.12 sharp=2 gain=-3            # both hooks cut across
  ring  pitch=1175 partials=1,1.41,2.09,2.83,3.64 ring=0.4 fall=0.82 at=0.06 gain=-6
  ring  pitch=1568 partials=1,1.5,2.2 ring=0.3 fall=0.8 at=0.09 gain=-9
  noise volume=1>0@0.04 band=1900 sharp=0.7 at=0.06

effect zizez-lands kind=alert loudness=-22 takes=3 vary=0.2 length=1.3 room=18 seconds=0.6
  tone  pitch=170>60@0.1 volume=0>1@0.004>0@0.3 drive=2 gain=-15
  noise volume=1>0@0.08 low=2200>600@0.08 drive=2
  ring  pitch=988 partials=1,1.41,2.09,2.83 ring=0.35 fall=0.8 gain=-7        # both hooks hit the ground
  tone  wave=triangle pitch=784 volume=0>0.7@0.01>0@0.12 at=0.22 gain=-10     # a note on a whistle
  tone  wave=triangle pitch=1175 vibrato=7 depth=0.01 volume=0>0.8@0.01>0.5@0.2>0@0.5 at=0.34 gain=-8         # a higher note, as he bows
  noise times=22 within=0.5 at=0.4 volume=1>0@0.02 band=1700 sharp=1 gain=-14 # applause

effect zizez-tip kind=battle loudness=-28 takes=4 vary=0.4
  ring  pitch=2350 partials=1,1.51,2.42,3.3 ring=0.2 fall=0.75                # two coins
  ring  pitch=2637 partials=1,1.49,2.38 ring=0.16 fall=0.7 at=0.07 gain=-3
  noise volume=1>0@0.012 band=4200 sharp=1 gain=-8

effect zizez-stage kind=battle loudness=-24 takes=3 vary=0.3 length=1.2 room=18 seconds=0.6
  noise volume=0>0.8@0.15>0.6@0.25>0@0.34 band=2600>3600@0.3 sharp=3 gain=-8  # a hook scrapes over the ground
  ring  pitch=587 partials=1,2.01,3 ring=0.4 fall=0.6 at=0.3 gain=-5          # lamps light up one after another
  ring  pitch=784 partials=1,2.01,3 ring=0.4 fall=0.6 at=0.37 gain=-5
  ring  pitch=988 partials=1,2.01,3 ring=0.5 fall=0.6 at=0.44 gain=-4

effect zizez-spin kind=battle loudness=-25 takes=3 vary=0.9 room=8 seconds=0.3
  noise volume=0>0.9@0.05>0.3@0.11>1@0.17>0.3@0.23>0.8@0.29>0@0.4 band=1100>3400@0.2>1600@0.4 sharp=2 gain=-3 # he spins
  ring  pitch=1175 partials=1,1.41,2.09 ring=0.3 fall=0.8 at=0.05 gain=-9
