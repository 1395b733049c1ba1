# Background noise of maps, in loops. A sound that would last beyond the end of its loop goes on at the beginning.

effect meadow kind=air loop=25 loudness=-38
  noise volume=0>0.6@5>0.4@9>0.7@14>0@20 band=420 sharp=0.5 pan=-25                           # two winds that pass each other
  noise volume=0>0.5@6>0.7@10>0.4@15>0@20 band=560 sharp=0.5 pan=25 at=12.5
  tone  times=9 pitch=3300>4200@0.05>3100@0.11 volume=0>1@0.02>0.2@0.07>0.8@0.09>0@0.14 gain=-20 pan=-45
  tone  times=5 pitch=2700>2500@0.5 vibrato=24 depth=0.09 volume=0>0.7@0.06>0.5@0.4>0@0.5 gain=-24 pan=50
  tone  times=3 pitch=1020>880@0.12>890@0.4 volume=0>0.9@0.04>0@0.12>0.8@0.2>0@0.5 gain=-24 pan=10       # a cuckoo that sounds bored

effect harbour kind=air loop=28 loudness=-38
  noise volume=0>0.9@2.5>0.3@5>0.15@7>1@9.5>0.3@12>0@16 low=650 pan=-20                       # waves against the quay
  noise volume=0>0.8@2.5>0.3@5>0.2@7>0.9@10>0.3@13>0@17 low=800 pan=25 at=13.5
  noise times=10 volume=0>1@0.5>0.3@1>0@2 band=2400 sharp=0.6 gain=-16                         # the foam of the waves
  tone  times=5 wave=saw pitch=1150>1650@0.08>1050@0.4 volume=0>1@0.04>0.6@0.25>0@0.42 band=1700 gain=-22 pan=40   # gulls
  ring  times=2 pitch=392 partials=1,2.32,4.25 ring=1.6 gain=-26 pan=-50                       # a buoy

effect pond kind=air loop=26 loudness=-38
  noise volume=0>0.4@5>0.3@10>0.45@14>0@20 band=480 sharp=0.5 pan=-25                          # wind in the willows
  noise volume=0>0.4@6>0.45@12>0@19 band=600 sharp=0.5 pan=20 at=13
  noise times=24 volume=0>1@0.15>0@0.7 band=1300 sharp=1.2 gain=-14 pan=55                     # the mill wheel
  tone  times=14 pitch=620>1250@0.05 volume=0>1@0.005>0@0.07 gain=-22 pan=35                   # drips
  tone  times=4 wave=saw pitch=310>240@0.14>300@0.2>230@0.36 volume=0>1@0.02>0@0.15>0@0.2>0.8@0.22>0@0.36 band=1100 sharp=2 gain=-16 pan=-15   # ducks
  tone  times=5 pitch=3300>4200@0.05>3100@0.11 volume=0>1@0.02>0.2@0.07>0.8@0.09>0@0.14 gain=-25 pan=-45

effect river kind=air loop=24 loudness=-38
  noise volume=0>0.7@4>0.6@8>0.7@12>0@16 band=750 sharp=0.6 pan=-20                            # the current, on both sides of the river
  noise volume=0>0.7@4>0.6@8>0.7@12>0@16 band=900 sharp=0.6 pan=20 at=12
  tone  times=40 pitch=480>900@0.06 volume=0>1@0.01>0@0.08 gain=-24 pan=-15                    # water round the piers of the bridge
  tone  times=30 pitch=760>1350@0.04 volume=0>1@0.01>0@0.06 gain=-27 pan=20
  tone  times=4 pitch=2700>2500@0.5 vibrato=24 depth=0.09 volume=0>0.7@0.06>0.5@0.4>0@0.5 gain=-24 pan=50
