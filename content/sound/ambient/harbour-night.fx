# The quay at night, with a feast in the town.

effect harbour-night kind=air loop=26 loudness=-38
  noise volume=0>0.8@3>0.3@6>0.2@8>0.9@11>0.3@14>0@18 low=520 pan=-20                      # slow waves
  noise volume=0>0.7@3>0.3@6>0.2@8>0.8@11>0.3@14>0@18 low=640 pan=25 at=13
  tone  times=16 pitch=330>560@0.07 volume=0>1@0.01>0@0.1 gain=-20 pan=-30                 # water under the boats
  noise times=7 within=0.9 at=6 volume=0>1@0.003>0.4@0.02>0@0.12 low=1500 gain=-6 pan=45   # fireworks behind the houses
  noise times=10 within=1.3 at=6.15 volume=0>0.6@0.02>0@0.5 low=700 gain=-9 pan=35         # and their echo from the hill
  noise times=5 within=0.6 at=19 volume=0>1@0.003>0.4@0.02>0@0.12 low=1300 gain=-4 pan=-50
  tone  pitch=700>1500@0.9 volume=0>0.6@0.2>0.8@0.6>0@0.95 gain=-32 pan=20 at=14.5         # a rocket, and its bang a little later
  noise volume=0>1@0.01>0.4@0.1>0@1.1 low=380 pan=20 at=15.9
  ring  pitch=784 partials=1,2.1,2.9,4.2 ring=1.7 gain=-30 pan=-45 at=2                    # a ship's bell: two strokes
  ring  pitch=784 partials=1,2.1,2.9,4.2 ring=2 gain=-31 pan=-45 at=2.4
  tone  times=3 wave=saw pitch=98>92@0.7 vibrato=21 depth=0.05 volume=0>0.6@0.2>0.3@0.4>0.7@0.6>0@0.8 band=700 sharp=1.5 gain=-9 pan=-35   # a rope creaks
