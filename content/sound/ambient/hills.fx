# High ground: much wind, and sounds from the other side of a valley. Bells use only the notes g a b d e.

effect heights kind=air loop=26 loudness=-38 room=10 seconds=1.6
  noise volume=0>0.7@5>0.5@9>0.8@14>0@20 band=480>640@7>460@20 sharp=0.6 pan=-35                      # a wide wind
  noise volume=0>0.6@6>0.8@11>0.4@15>0@20 band=700>520@8>760@20 sharp=0.6 pan=35 at=13
  ring  pitch=587.3 partials=1,2.1,3.4,5.2 ring=0.4 fall=0.6 gain=-14 pan=30 at=3                     # three sheep, three bells
  ring  pitch=587.3 partials=1,2.1,3.4,5.2 ring=0.4 fall=0.6 gain=-17 pan=30 at=3.45
  ring  pitch=493.9 partials=1,2.1,3.4,5.2 ring=0.45 fall=0.6 gain=-17 pan=52 at=5.2
  ring  pitch=784 partials=1,2.1,3.4,5.2 ring=0.3 fall=0.6 gain=-18 pan=14 at=11.8
  ring  pitch=784 partials=1,2.1,3.4,5.2 ring=0.3 fall=0.6 gain=-16 pan=14 at=12.1
  ring  pitch=587.3 partials=1,2.1,3.4,5.2 ring=0.4 fall=0.6 gain=-16 pan=34 at=19.4
  ring  pitch=493.9 partials=1,2.1,3.4,5.2 ring=0.45 fall=0.6 gain=-19 pan=50 at=20.1
  tone  pitch=3100>3900@0.7>3300@1.3>4400@2.1>3500@2.8>4100@3.6 vibrato=15 depth=0.14 volume=0>0.6@0.4>0.4@1>0.8@1.8>0.5@2.6>0@3.6 gain=-16 pan=-40 at=7    # a lark rises and sings
  tone  pitch=3400>4300@0.8>3600@1.5>4600@2.4 vibrato=17 depth=0.13 volume=0>0.5@0.4>0.7@1.4>0@2.4 gain=-19 pan=-30 at=22

effect pass kind=air loop=25 loudness=-38 room=18 seconds=1.5
  noise volume=0>0.7@3>0.3@7>0.8@11>0@17 band=420>680@4>460@8>740@11>400@17 sharp=2.2 pan=-20         # wind between two rocks
  noise volume=0>0.5@4>0.7@9>0.3@13>0@17 band=900>620@5>1000@10>700@17 sharp=1.8 gain=-3 pan=25 at=12.5
  noise volume=0>0.5@4>0.6@9>0.4@14>0@20 low=420 gain=0 pan=-55                                      # a signal fire, and another one farther away
  noise times=50 volume=0>1@0.001>0@0.016 band=1500 sharp=1 gain=-6 pan=-55
  noise times=22 volume=0>1@0.001>0@0.012 band=1100 sharp=1 gain=-13 pan=60
  ring  pitch=1250 partials=1,1.7,2.9 ring=0.06 gain=-14 pan=20 at=9                                   # a small stone falls
  ring  pitch=1080 partials=1,1.7,2.9 ring=0.06 gain=-16 pan=24 at=9.5
  ring  pitch=1190 partials=1,1.7,2.9 ring=0.05 gain=-18 pan=28 at=9.82
  ring  times=5 within=0.5 at=10 pitch=960 partials=1,1.7,2.9 ring=0.05 gain=-17 pan=34
