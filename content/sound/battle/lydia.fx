# Lydia: everything is glass that is blown, thrown, and rings as it breaks.

effect lydia-blow kind=battle loudness=-28 takes=4 vary=1 room=7 seconds=0.3
  noise volume=0>0.8@0.05>0@0.08 band=900>2600@0.07 sharp=1.8 gain=-5         # the air behind a thin iron pipe
  ring  pitch=740 partials=1,1.83,2.9,4.1 ring=0.16 fall=0.75 at=0.06 gain=-3
  noise volume=1>0@0.03 band=1800 sharp=0.8 at=0.06 gain=-2
  tone  pitch=220>110@0.05 volume=1>0@0.08 at=0.06 gain=-9

effect lydia-shot kind=battle loudness=-28 takes=5 vary=0.2 room=14 seconds=0.4
  noise volume=0>1@0.02>0@0.14 band=1100>2400@0.1 sharp=2.2 gain=-2           # a puff through the pipe
  tone  pitch=392>784@0.07 volume=0>0.8@0.01>0@0.12 gain=-8
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.2 fall=0.5 at=0.05 gain=-7     # the orb flies off

effect lydia-thin-glass kind=battle loudness=-27 takes=3 vary=0.3 length=0.9 room=18 seconds=0.5
  noise volume=0>0.7@0.2>1@0.46>0@0.56 band=600>1900@0.5 sharp=2.2 gain=-3    # a long breath into the pipe
  tone  pitch=294>587@0.5 volume=0>0.8@0.4>0@0.6 gain=-7                      # the bubble swells
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.4 fall=0.5 at=0.5 gain=-9      # the bubble rings, because it is too thin

effect lydia-thunder kind=battle loudness=-21 takes=3 vary=0.6 length=1.5 room=26 seconds=1
  tone  pitch=220>980@0.03 volume=0>1@0.01>0@0.05 gain=-5                     # a cork pops
  noise volume=0>1@0.004>0.7@0.08>0@0.3 band=5200>1500@0.2 sharp=0.8 drive=3 at=0.02 gain=1
  tone  wave=saw pitch=1900>240@0.16 volume=0>0.9@0.004>0@0.24 low=5000>900@0.2 drive=2 at=0.02 gain=-9
  tone  pitch=165>58@0.18 volume=0>1@0.004>0.5@0.2>0@0.7 at=0.03 gain=-7
  noise volume=0>0.9@0.1>0.4@0.3>0.7@0.42>0@1.2 band=420>190@1 low=900 sharp=1 drive=2 at=0.12 gain=1       # thunder rolls away
  ring  pitch=784 partials=1,2.32,4.25 ring=0.6 fall=0.55 at=0.03 gain=-13    # the empty bottle sings

effect lydia-orb-bursts kind=battle loudness=-24 takes=3 vary=0.6 length=0.9 room=18 seconds=0.5
  tone  pitch=330>90@0.06 volume=0>1@0.003>0@0.14 gain=-6
  noise volume=1>0@0.05 band=3600 sharp=0.7 drive=2 gain=0
  ring  pitch=1568 partials=1,1.58,2.32,3.4,4.25 ring=0.18 fall=0.75 gain=-3
  ring  times=9 within=0.32 at=0.03 pitch=2800 partials=1,1.58,2.32 ring=0.09 fall=0.6 gain=-7 pan=-15
  ring  times=6 within=0.4 at=0.1 pitch=3900 partials=1,1.41 ring=0.08 fall=0.5 gain=-11 pan=15

effect lydia-jar-closes kind=battle loudness=-24 takes=2 vary=0.2 length=1.3 room=24 seconds=0.8
  noise volume=0>0.8@0.07>0@0.1 band=500>1700@0.08 sharp=1.6 gain=-6          # the glass jar comes down
  tone  pitch=210>120@0.05 volume=1>0@0.1 at=0.09 gain=-6
  ring  pitch=587 partials=1,2.32,4.25 ring=1 fall=0.6 at=0.09 gain=-2        # a large glass, and its edge: d and a
  ring  pitch=880 partials=1,2.32 ring=0.8 fall=0.5 at=0.11 gain=-8

effect lydia-jar-breaks kind=battle loudness=-24 takes=3 vary=0.8 length=1 room=16 seconds=0.5
  noise volume=1>0@0.05 band=2600 sharp=0.7 drive=2 gain=0
  ring  pitch=880 partials=1,1.58,2.32,3.3,4.25 ring=0.16 fall=0.8 gain=-2
  ring  times=12 within=0.45 at=0.02 pitch=2100 partials=1,1.58,2.32 ring=0.11 fall=0.65 gain=-6
  noise times=5 within=0.4 at=0.15 volume=1>0@0.012 band=4600 sharp=1 gain=-7

effect lydia-grudge kind=battle loudness=-26 takes=3 vary=0.4 length=0.8 room=14 seconds=0.4
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.1 fall=0.5 times=3 within=0.12 gain=-6          # she counts her hits
  noise volume=0>1@0.03>0.4@0.15>0@0.45 band=4200>1700@0.4 sharp=1.1 at=0.12 gain=-1           # hot glass hisses
  tone  pitch=294>147@0.08 volume=1>0@0.14 at=0.12 gain=-8

effect lydia-hit kind=battle loudness=-28 takes=5 vary=0.6 softer=3 length=0.3 room=8 seconds=0.3
  tone  pitch=392>196@0.04 volume=0>1@0.003>0@0.07 gain=-6                    # a bulb of thin glass pops
  ring  pitch=1976 partials=1,1.58,2.32,3.4 ring=0.07 fall=0.75 gain=-3
  ring  times=5 within=0.12 at=0.02 pitch=3136 partials=1,1.58 ring=0.05 fall=0.6 gain=-9
