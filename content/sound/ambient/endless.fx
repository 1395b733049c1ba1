# The background noise of the six endless maps.

effect night-quay kind=air loop=26 loudness=-38
  noise volume=0>0.7@3>0.3@6>0.6@9>0.2@12>0@16 low=520 pan=-25                     # slow waves, heard from above
  noise volume=0>0.6@3>0.2@7>0.7@10>0.3@13>0@17 low=620 pan=25 at=13
  noise times=9 volume=0>1@0.04>0.2@0.12>0.6@0.2>0@0.5 low=1100 gain=-7 pan=-10    # waves against the wooden piles
  tone  times=3 wave=saw pitch=150>172@0.5>146@1 volume=0>0.8@0.2>0.4@0.6>0.7@0.8>0@1.1 band=520 sharp=3 gain=-8 pan=45   # a rope takes the weight of a boat
  ring  times=2 pitch=587 partials=1,2.32,4.25 ring=2.2 fall=0.4 gain=-24 pan=-55  # the ship's bell, far out

effect broken-aqueduct kind=air loop=25 loudness=-38
  noise volume=0>0.6@5>0.4@9>0.6@14>0@20 band=700 sharp=0.5 pan=-20                      # water that falls through broken arches, on the left and on the right
  noise volume=0>0.5@6>0.7@10>0.4@15>0@20 band=1000 sharp=0.6 pan=25 at=12.5
  noise times=12 volume=0>1@0.2>0.5@0.6>0@1.4 band=1900 sharp=0.8 gain=-9 pan=30         # wind blows into the falling water
  tone  times=18 pitch=520>980@0.05 volume=0>1@0.008>0@0.08 gain=-17 pan=-30             # drops in the basin below
  tone  times=2 pitch=392>400@0.3>380@0.5 volume=0>0.9@0.08>0@0.45>0@0.85>0.7@0.95>0.9@1.15>0@1.6 vibrato=9 depth=0.012 gain=-21 pan=-50   # an owl
  tone  times=1 at=17 pitch=494>500@0.2>470@0.4 volume=0>0.8@0.06>0@0.4 gain=-23 pan=60  # another owl

effect beetle-desert kind=air loop=24 loudness=-38
  noise volume=0>0.5@5>0.3@9>0.6@13>0@19 band=380 sharp=0.5 pan=25                  # warm evening wind
  noise volume=0>0.5@4>0.6@10>0.3@14>0@19 band=520 sharp=0.5 pan=-25 at=12
  noise times=7 volume=0>0.7@0.8>0.4@1.5>0@2.6 high=3800 low=7500 gain=-11 pan=-30  # sand runs down a dune
  noise times=14 volume=0>1@0.01>0@0.03>0.9@0.05>0@0.07>0.9@0.09>0@0.11>0.8@0.13>0@0.16 band=2600 sharp=4 gain=-2 pan=40   # beetles click their wings
  tone  times=4 wave=saw pitch=196>220@0.4>185@1.1 vibrato=31 depth=0.05 volume=0>0.5@0.3>0.6@0.7>0@1.2 band=900 sharp=1.5 gain=-8 pan=-45   # a beetle flies past

effect drowned-library kind=air loop=26 loudness=-38
  noise volume=0>0.6@5>0.4@10>0.6@14>0@20 low=420 pan=-20                                   # water moves slowly between the shelves
  noise volume=0>0.5@6>0.6@11>0.4@15>0@20 low=520 pan=20 at=13
  tone  times=9 pitch=440>760@0.05 volume=0>1@0.006>0@0.1 gain=-17 pan=-35                  # drops into water
  noise times=11 volume=1>0@0.035 band=750 sharp=1.5 gain=-10 pan=30                        # drops on leather
  noise times=3 volume=0>0.6@0.12>0.3@0.25>1@0.36>0@0.5 high=1800 low=6000 gain=-20 pan=15  # a page turns by itself
  ring  times=1 at=9 pitch=220 partials=1,2.1,3.4 ring=0.3 fall=0.5 gain=-19 pan=-55        # a book knocks against a shelf

effect storm-plateau kind=air loop=26 loudness=-38
  noise volume=0>0.8@3>0.3@6>1@9>0.4@12>0@17 band=350>620@3>380@6>800@9>400@12 sharp=0.9 pan=-30  # wind blows up over the edge
  noise volume=0>0.7@4>0.3@7>0.9@11>0.3@14>0@18 band=420>700@4>400@7>900@11>450@14 sharp=0.9 pan=30 at=13
  noise times=5 volume=0>0.8@0.5>0@1.5 band=1700>2500@0.5>1600@1.5 sharp=5 gain=-4 pan=-10        # the wind whistles in the rocks
  noise times=2 volume=0>1@0.25>0.5@0.9>0.8@1.4>0.3@2.6>0@4.5 low=260 drive=2 gain=-5 pan=45      # thunder, far away
  pluck times=4 pitch=147 ring=0.5 bright=0.2 gain=-10 pan=-50                                    # a guy rope hums

effect embrals-nest kind=air loop=25 loudness=-38
  noise volume=0>0.6@4>0.9@7>0.2@10>0@11 low=300 pan=20                              # a dragon breathes in
  noise volume=0>1@2>0.5@6>0@10 low=420 pan=20 at=12                                 # the dragon breathes out
  noise volume=0>0.4@6>0.3@12>0.4@17>0@22 band=600 sharp=0.5 pan=-25 at=5            # warm air rises along the rock
  noise times=45 volume=1>0@0.012 band=2900 sharp=1.5 gain=-8 pan=-30                # embers
  noise times=20 volume=1>0@0.02 band=1400 sharp=1.5 gain=-5 pan=35
  ring  times=6 pitch=880 partials=1,1.7,2.9,4.3 ring=0.12 fall=0.8 gain=-17 pan=30  # the dragon's scales move, like coins in a purse
  ring  times=6 pitch=660 partials=1,1.6,2.7,4.1 ring=0.15 fall=0.8 gain=-17 pan=15
