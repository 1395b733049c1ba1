# Stubble fields with rooks.

effect fields kind=air loop=26 loudness=-38
  noise volume=0>0.5@5>0.35@9>0.6@14>0@20 band=450 sharp=0.5 pan=-25                                           # wind over bare ground
  noise volume=0>0.5@6>0.6@10>0.35@15>0@20 band=640 sharp=0.5 pan=25 at=13
  noise times=9 volume=0>0.5@0.2>0.2@0.35>0.9@0.7>0.3@0.9>0.5@1.1>0@1.8 band=3600 sharp=0.8 gain=-17 pan=-40   # dry leaves, along a wall
  noise times=7 volume=0>0.7@0.15>0.2@0.3>0.6@0.5>0@1.2 band=4600 sharp=0.8 gain=-17 pan=35
  noise times=30 volume=0>1@0.004>0@0.03 band=5200 sharp=1.5 gain=-12 pan=-20                                  # single leaves
  tone  times=4 wave=saw pitch=520>430@0.3 vibrato=68 depth=0.12 volume=0>1@0.03>0.7@0.2>0@0.32 band=1250 sharp=1.2 gain=-16 pan=50   # rooks
  tone  times=3 wave=saw pitch=460>390@0.26 vibrato=61 depth=0.13 volume=0>1@0.03>0.6@0.18>0@0.28>0@0.45>0.8@0.48>0@0.75 band=1050 sharp=1.2 gain=-18 pan=20
  noise volume=0>0.5@1.5>0.7@3>0.45@4.5>0@7 band=210 sharp=0.7 gain=-3 pan=-55 at=8                            # a cart far away: rumble, bumps, and a squeaking wheel
  ring  times=5 within=3.5 pitch=260 partials=1,1.7,2.6 ring=0.1 gain=-15 pan=-52 at=9
  tone  wave=triangle pitch=587>659@0.35>587@0.6 volume=0>0.6@0.15>0.8@0.35>0@0.6 gain=-24 pan=-54 at=10.1
  tone  wave=triangle pitch=587>659@0.35>587@0.6 volume=0>0.6@0.15>0.8@0.35>0@0.6 gain=-26 pan=-50 at=11.9
