# White salt flats at noon: wind, and little else.

effect salt kind=air loop=26 loudness=-38
  noise volume=0>0.6@6>0.5@11>0@20 band=330>440@8>300@18 sharp=0.5 pan=-20                     # a hot, even wind
  noise volume=0>0.55@7>0.6@12>0@20 band=460>340@14 sharp=0.5 pan=20 at=13
  noise volume=0>0.7@3>0.3@6>0.6@9>0@13 band=3200>4100@6>3000@12 sharp=0.8 gain=-19 pan=-45    # salt grains blow along the ground
  noise volume=0>0.6@4>0.7@7>0@12 band=3600>2800@10 sharp=0.8 gain=-19 pan=45 at=14
  ring  times=9 pitch=2100 partials=1,1.7,2.9 ring=0.035 gain=-21 pan=-25                      # the salt crust cracks
  noise times=6 volume=0>1@0.002>0.2@0.02>0.6@0.05>0@0.11 band=1700 sharp=1 gain=-19 pan=30
  ring  pitch=196 partials=1,2.4,4.1 ring=0.16 gain=-13 pan=50 at=8.1                          # a loose board on an old cart
  ring  pitch=196 partials=1,2.4,4.1 ring=0.14 gain=-17 pan=50 at=8.45
  ring  pitch=196 partials=1,2.4,4.1 ring=0.12 gain=-21 pan=50 at=8.68
  ring  pitch=185 partials=1,2.4,4.1 ring=0.16 gain=-15 pan=50 at=19.7
  ring  pitch=185 partials=1,2.4,4.1 ring=0.14 gain=-19 pan=50 at=20.1
