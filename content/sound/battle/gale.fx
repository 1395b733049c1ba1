# Gale: hooves, a bell and thunder.

effect gale-stampede kind=alert loudness=-22 takes=3 vary=0.5 length=1.7 room=26 seconds=1
  noise volume=1>0@0.05 low=7000>900@0.12 drive=3 gain=-1                                     # thunder cracks
  noise volume=0>0.9@0.04>0.4@0.4>0@1.3 low=420>150@1 drive=3 gain=3                          # and rolls
  tone  pitch=130>44@0.16 volume=1>0@0.5 drive=2 gain=-20
  ring  pitch=247 partials=1,2.3,3.9 ring=0.07 fall=0.7 times=14 within=0.7 at=0.06 gain=-6   # the hooves of his herd
  ring  pitch=784 partials=1,1.5,2.4 ring=0.4 fall=0.75 at=0.02 gain=-16                      # his bell

effect gale-fells kind=battle loudness=-24 takes=3 vary=0.9 length=0.7 room=10 seconds=0.4
  noise volume=0>0.8@0.06>0@0.1 band=900>2400@0.09 sharp=1.4 gain=-6                          # his crook swings round
  ring  pitch=294 partials=1,2.1,3.6 ring=0.1 fall=0.7 at=0.09 gain=-2                        # the crook catches an enemy
  tone  pitch=587>294@0.3 volume=0>0.8@0.02>0@0.34 vibrato=14 depth=0.05 at=0.12 gain=-14     # the enemy is pulled over it
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.2 fall=0.7 times=3 within=0.24 at=0.2 gain=-16 # the enemy sees stars

effect gale-hooks kind=battle loudness=-29 takes=4 vary=1 length=0.4 room=6 seconds=0.3
  noise volume=0>0.7@0.05>0@0.09 band=700>1700@0.08 sharp=1.3 gain=4                          # his crook, mostly air
  ring  pitch=392 partials=1,2.2,3.8 ring=0.06 fall=0.7 at=0.06 gain=-8

effect gale-lightning kind=battle loudness=-27 takes=4 vary=1.2 length=0.45 room=10 seconds=0.4
  noise volume=1>0.2@0.02>0.7@0.05>0@0.16 band=4200>1600@0.14 sharp=0.7 drive=3 gain=-2
  tone  wave=saw pitch=392>98@0.1 volume=1>0@0.12 gain=-14
  noise volume=0>0.6@0.05>0@0.35 low=380 drive=2 at=0.05 gain=-2

effect gale-blow kind=battle loudness=-27 takes=5 vary=1 length=0.45 room=8 seconds=0.3
  noise volume=0>0.8@0.05>0@0.09 band=600>1500@0.08 sharp=1.2 gain=-7                         # a wooden staff
  ring  pitch=262 partials=1,2.3,3.9,5.6 ring=0.1 fall=0.7 at=0.05 gain=-2                    # the staff's iron end
  ring  pitch=784 partials=1,1.5,2.4 ring=0.2 fall=0.7 at=0.06 gain=-20

effect gale-calls kind=battle loudness=-25 takes=2 vary=0.3 length=1.3 room=22 seconds=0.8
  ring  pitch=784 partials=1,1.5,2.4 ring=0.4 fall=0.75 times=4 within=0.5 gain=-4                            # his bell
  ring  pitch=587 partials=1,1.5,2.4 ring=0.4 fall=0.75 times=3 within=0.6 at=0.1 gain=-9                     # the bells of his herd
  tone  pitch=587>784@0.08>740@0.3>1175@0.45 volume=0>0.8@0.03>0.7@0.4>0@0.5 at=0.1 gain=-12                  # he whistles
