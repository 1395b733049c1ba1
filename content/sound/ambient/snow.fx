# Winter. Snow swallows most sounds, so each one stands alone. Bells and birds use only the notes g a b d e.

effect last-lamp kind=air loop=26 loudness=-38 room=12 seconds=1.4
  noise volume=0>0.7@4>0.4@8>0.8@12>0@18 band=300>460@5>340@10>520@13>300@18 sharp=1.2 pan=-35       # wind round the shrine
  noise volume=0>0.6@5>0.8@9>0.4@13>0@18 band=380>300@4>560@9>360@18 sharp=1.2 pan=35 at=13
  noise volume=0>0.5@0.5>0.8@1>0@1.15 band=2200>1100@1.1 sharp=1 gain=-6 pan=45 at=7                 # snow slides off the roof
  noise volume=0>1@0.02>0.4@0.12>0@0.5 low=520 gain=2 pan=45 at=8.15                                 # the snow lands
  noise volume=0>0.6@0.05>0@0.9 band=3600 sharp=0.7 gain=-16 pan=50 at=8.2
  ring  pitch=1174.7 partials=1,2.76,5.4 ring=0.5 gain=-20 pan=-8 at=17                              # the lamp's chain swings out and back
  ring  pitch=1318.5 partials=1,2.76,5.4 ring=0.4 gain=-23 pan=-8 at=17.3
  ring  pitch=1174.7 partials=1,2.76,5.4 ring=0.5 gain=-23 pan=-5 at=18.9
  ring  pitch=587.3 partials=1,2.32,4.25 ring=1.8 gain=-24 pan=-6 at=17.05

effect frostmeadow kind=air loop=25 loudness=-38
  noise volume=0>0.6@5>0.35@9>0.6@14>0@20 band=900>1300@7>950@20 sharp=0.9 pan=-30                    # wind over open snow
  noise volume=0>0.5@6>0.6@11>0.3@15>0@20 band=620>800@8>560@20 sharp=0.7 pan=30 at=12.5
  ring  times=16 pitch=2800 partials=1,2.32,4.25 ring=0.07 gain=-15 pan=-20                           # ice cracks as it grows
  ring  times=9 pitch=1900 partials=1,2.32,4.25 ring=0.09 gain=-16 pan=35
  tone  pitch=1900>620@0.06>440@0.3 volume=0>1@0.004>0.3@0.08>0@0.32 gain=-17 pan=15 at=10.4          # a long crack runs across the pond
  tone  pitch=2349>2349@0.28>1975@0.34>1975@0.9 volume=0>0.8@0.06>0.7@0.26>0.3@0.31>0.8@0.4>0@0.9 gain=-18 pan=-55 at=4.5   # a single bird
  tone  pitch=2349>2349@0.28>1975@0.34>1975@0.9 volume=0>0.8@0.06>0.7@0.26>0.3@0.31>0.8@0.4>0@0.9 gain=-22 pan=-50 at=6.6

effect avalanche kind=air loop=26 loudness=-38 room=15 seconds=1.8
  noise volume=0>0.7@5>0.5@9>0.8@13>0@19 band=260>390@6>290@12>420@15>260@19 sharp=2 pan=-25          # wind in a hollow
  noise volume=0>0.6@5>0.8@10>0.4@14>0@19 band=540>430@7>640@12>480@19 sharp=1.5 pan=30 at=13
  noise times=7 volume=0>0.9@0.03>0.2@0.08>0.8@0.13>0.1@0.18>0.6@0.22>0@0.32 band=1300>850@0.3 sharp=2.5 gain=1 pan=-10    # snow creaks under its own weight
  tone  wave=saw pitch=82>104@0.5>78@1.2 volume=0>0.7@0.2>0.4@0.6>0.8@0.8>0@1.2 band=760 sharp=4 gain=-5 pan=50 at=5       # a bent pine creaks
  noise volume=0>0.8@1.5>0.6@3>0.9@4>0@8 low=300>420@3.5>200@8 gain=1 pan=-40 at=15                   # an avalanche, far up
  noise volume=0>0.5@2>0.7@3.5>0@7 band=900>600@7 sharp=0.6 gain=-10 pan=-45 at=16

throat guest size=1.05 pitch=150>120@1 speed=0.9 rough=0.2
throat guest-wife size=0.92 pitch=240>200@0.6>225@1 speed=1.05 rough=0.1

effect inn kind=air loop=26 loudness=-38 room=10 seconds=0.7
  noise volume=0>0.6@5>0.4@10>0.6@14>0@20 band=330 sharp=0.5 gain=-4 pan=-20                          # falling snow, hardly audible
  noise volume=0>0.5@6>0.6@12>0@20 band=420 sharp=0.5 gain=-4 pan=20 at=13
  ring  times=9 within=0.8 at=4 pitch=2500 partials=1,1.51,2.3,3.1 ring=0.16 gain=-17 pan=-50         # a horse shakes its harness
  ring  times=4 within=0.5 at=15 pitch=2500 partials=1,1.51,2.3,3.1 ring=0.14 gain=-20 pan=-45
  noise volume=0>0.7@0.03>0.2@0.1>0.6@0.16>0@0.5 band=700 sharp=1.2 gain=-3 pan=-50 at=5.1            # the horse snorts
  say   guest text=mobalom-walomo low=620 gain=0 pan=40 at=8                                        # voices behind the shutters of the inn
  say   guest-wife text=ola-menalo low=800 gain=-2 pan=48 at=9.7
  say   guest text=hom-hom-hom pitch=170>125@1 low=700 gain=0 pan=40 at=11.1
  say   guest-wife text=lamowa low=800 gain=-3 pan=48 at=20.5
  noise times=45 volume=0>1@0.001>0@0.014 band=1700 sharp=1 gain=-4 pan=42                            # the fire in the inn
