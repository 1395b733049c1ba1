# The Lender's Rock: hot stone, and a dragon that breathes nearby.

effect lenders-rock kind=air loop=26 loudness=-38
  noise volume=0>0.6@5>0.4@9>0.6@14>0@20 band=330 sharp=0.5 pan=-25                            # hot air on both sides
  noise volume=0>0.5@6>0.6@11>0.4@15>0@20 band=460 sharp=0.5 pan=25 at=13
  noise times=46 volume=0>1@0.002>0@0.03 band=2600 sharp=1.4 gain=-13 pan=-35                   # embers
  noise times=30 volume=0>1@0.002>0@0.05 band=1700 sharp=1.4 gain=-14 pan=40
  ring  times=4 pitch=310 partials=1,1.83,2.9,4.3,6.1 ring=0.16 fall=0.85 gain=-15 pan=30       # stone cracks
  noise volume=0>0.9@2.4>0@3.3 band=420>760@2.8 sharp=0.9 pan=55 at=8 gain=0                    # the dragon breathes in
  noise volume=0>1@0.9>0.6@2.5>0@5.5 band=700>240@4.5 sharp=0.8 pan=55 at=11.9 gain=1           # the dragon breathes out
  tone  volume=0>1@0.9>0.5@2.5>0@4.5 wave=saw pitch=98>73@4 vibrato=17 depth=0.06 low=420 pan=55 at=12 gain=-21
