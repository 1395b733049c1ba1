# The covered market before it opens: goods are being put in place.

effect market kind=air loop=25 loudness=-38 room=22 seconds=0.9
  noise volume=0>0.6@5>0.4@9>0.7@14>0@20 band=380 sharp=0.5 gain=-5 pan=-25               # a draught through the doors
  noise volume=0>0.5@6>0.7@10>0.4@15>0@20 band=520 sharp=0.5 gain=-5 pan=25 at=12.5
  noise times=8 volume=0>1@0.04>0.3@0.12>0.8@0.2>0.2@0.3>0.5@0.38>0@0.7 low=650 pan=-35   # awnings
  noise times=5 volume=0>1@0.05>0.2@0.15>0.7@0.24>0@0.6 low=800 gain=-2 pan=40
  ring  times=12 pitch=235 partials=1,1.7,2.6,4.1 ring=0.12 gain=-15 pan=30               # crates are put down
  ring  times=8 pitch=330 partials=1,1.6,2.5 ring=0.08 gain=-16 pan=-15
  noise times=10 volume=0>1@0.01>0.3@0.06>0@0.25 band=420 sharp=0.8 gain=-3 pan=10        # sacks are put down
  ring  pitch=1568 partials=1,2.7,5.1 ring=0.5 gain=-27 pan=-50 at=5.2                    # a metal hook is hung on its rail
  ring  pitch=1175 partials=1,2.7,5.1 ring=0.4 gain=-25 pan=-46 at=5.5
  ring  pitch=784 partials=1,3.1,5.3 ring=0.7 gain=-26 pan=45 at=17                       # two pans of a scale, and a weight
  ring  pitch=880 partials=1,3.1,5.3 ring=0.7 gain=-27 pan=52 at=17.4
  ring  pitch=784 partials=1,3.1,5.3 ring=0.5 gain=-29 pan=45 at=17.9
