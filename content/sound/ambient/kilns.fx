# A town of potteries: fires that breathe, and bricks that cool.

effect kilns kind=air loop=24 loudness=-38 room=8 seconds=0.8
  noise volume=0>0.9@1.7>0.25@3.4>0.85@5.2>0.2@7>0.9@8.8>0.2@10.5>0@13 band=260>420@1.7>250@3.4>400@5.2>250@7>430@8.8>260@10.5 sharp=0.6 pan=-22   # the fires breathe in and out
  noise volume=0>0.8@2>0.25@4>0.85@6>0.2@8>0.8@10>0@13 band=300>480@2>290@4>460@6>280@8>470@10 sharp=0.6 pan=24 at=12
  noise volume=0>0.4@6>0.35@12>0@22 band=620 sharp=0.5 gain=-4                                 # air in the street
  noise volume=0>0.4@7>0@20 band=520 sharp=0.5 gain=-4 at=13
  noise volume=0>0.6@5>0.35@9>0.6@13>0@18 band=392 sharp=9 gain=-2 pan=8 at=3                  # wind in a chimney, on one note
  noise times=26 volume=0>1@0.002>0@0.03 band=2300 sharp=1.2 gain=-20 pan=-30                  # embers
  ring  times=11 pitch=2350 partials=1,1.58,2.6 ring=0.05 gain=-21 pan=40                      # bricks tick as they cool
  ring  times=5 pitch=1650 partials=1,1.58,2.6 ring=0.07 gain=-23 pan=-48
  ring  pitch=294 partials=1,1.47,2.9,4.3 ring=0.5 gain=-21 pan=-40 at=16.5                    # an iron door is shut
  noise volume=0>1@0.004>0@0.16 band=520 gain=-16 pan=-40 at=16.5
